namespace Velmora.UI;

public static class StepSliders
{
    public static StepSlider Steps(this Box box, At at)
    {
        var root = box.Add("StepSlider", at, 300, 44);
        var slider = root.Slider(At.Fill(54, 7, 54, 7));
        slider.WholeSteps = true;
        var count = new Box(slider.Handle!.SceneObject).Label(At.Top(-20, 50, 20), Look.Caption.At(14));
        var minus = root.RoundButton(At.Left(0, 42, 42), "icon/minus");
        minus.SetAction(() => slider.Value--);
        var plus = root.RoundButton(At.Right(0, 42, 42), "icon/plus");
        plus.SetAction(() => slider.Value++);
        return root.With(new StepSlider
        {
            Container = root.SceneObject, Slider = slider, Count = count, MinusButton = minus, PlusButton = plus,
        });
    }
}

namespace Velmora.UI;

using Velmora.Engine;

internal static class RecipeCellLayout
{
    public const float Size = 82, Foot = 24;

    /// <summary>A tray with the recipe's main stat below it; or the thing alone, much larger.</summary>
    public static RecipeCell RecipeCell(this Box box, At at, float size = Size, bool onTray = true)
    {
        var root = box.Add("RecipeCell", at, size, size + Foot, new Image { Colour = Colour.Clear, TakesHits = onTray }, new CanvasGroup());
        var halo = root.Image(At.Top(0, size, size), "ui/tray/halo");
        var effect = root.Rays(At.Top(-size * 0.4f, size * 1.8f, size * 1.8f));
        effect.Enabled = !onTray;
        var open = View("EquipmentView");
        var dish = View("ConsumableView");
        var wait = View("LoadingView");
        new Box(wait.SceneObject).Spinner(At.Top(size * 0.24f, size / 2, size / 2));
        wait.IconImage.Colour = new(0.5f, 0.45f, 0.65f);
        var locked = Locked(root, size);
        var fresh = root.Badge(At.TopRight(-5, -5), hints: true);
        var burst = root.Burst(At.Top(size / 2), "RecipeUnlockVFX", 0.6f, isSteady: true);
        Hide(halo.SceneObject, dish.SceneObject, wait.SceneObject, locked.Container, fresh.SceneObject, burst.SceneObject);
        return root.With(new RecipeCell
        {
            Button = root.With(new Button { Target = open.EnabledBgImage, Interactable = onTray }),
            CanvasGroup = root.SceneObject.Get<CanvasGroup>()!,
            GradeEffectObject = effect,
            EquipmentView = open,
            ConsumableView = dish,
            LoadingView = wait,
            Lock = locked,
            NotificationObject = fresh.SceneObject,
            LockOpenVFXObject = burst.SceneObject,
            SelectedObject = halo.SceneObject,
        });

        RecipeView View(string name)
        {
            var view = root.Add(name, At.Fill());
            var tray = view.Add("Tray", At.Top(0, size, size));
            var background = tray.Add(new Image { TakesHits = false, Enabled = onTray }, At.Fill(), null, null);
            var icon = tray.Image(At.Fill(onTray ? size * 0.115f : 0), null);
            var foot = view.Add("Foot", At.Along(0, Foot, -4, -4));
            foot.SceneObject.SetActive(onTray);
            return view.With(new RecipeView
            {
                IconImage = icon,
                EnabledBgImage = background,
                LevelBg = foot.Add(
                    new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false }, At.Fill(6, 4, 6, 0), null, null),
                NormalLevelText = foot.Label(At.Fill(8, 4, 8, 1), Look.Caption.At(14)),
                LockedLevelText = foot.Label(At.Fill(0, 4, 0, 0), Look.Quiet.To(Align.MiddleCenter)),
                ElementImage = tray.Image(onTray ? At.TopLeft(-4, -4, 25, 25) : At.TopLeft(14, 14, 42, 42), null),
                CountText = tray.Label(At.Fill(4, 4, 6, 5), Look.Count),
            });
        }
    }

    /// <summary>The cover of a locked recipe: the shadow of its thing, and below it the stage or the price that opens it.</summary>
    private static RecipeCell.LockedObject Locked(Box root, float size)
    {
        var locked = root.Add("LockedObject", At.Fill());
        var tray = locked.Add("Tray", At.Top(0, size, size));
        var grade = tray.Add(
            new Image { Sprite = Assets.Load<Sprite>("ui/tray/empty"), TakesHits = false, Colour = new(0.74f, 0.68f, 0.84f) },
            At.Fill(), null, null);
        var outline = tray.Image(At.Fill(size * 0.115f), null);
        outline.Colour = new(0.45f, 0.4f, 0.62f); // dim, and yet to be seen on every grade
        tray.Image(At.BottomLeft(2, 2, size * 0.3f, size * 0.3f), "ui/lock");
        var key = tray.Image(At.BottomRight(-3, -3, size * 0.46f, size * 0.46f), "icon/key");
        new Box(key.SceneObject).Burst(At.Center(), "LockChainJitterVFX", 0.6f, isSteady: true);
        var foot = locked.Add("Foot", At.Along(0, Foot, -6, -6));
        var price = foot.Add("Price", At.Fill());
        price.Image(At.Left(12, 21, 21, -2), "icon/crystal");
        var condition = foot.Label(At.Fill(0, 4, 0, 0), Look.Quiet.To(Align.MiddleCenter));
        return new(
            locked.SceneObject, grade, outline, key.SceneObject, condition, price.SceneObject,
            price.Label(At.Fill(30, 4, 8, 0), Look.Caption.At(14.5f)));
    }

    private static void Hide(params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            part.SetActive(false);
        }
    }
}

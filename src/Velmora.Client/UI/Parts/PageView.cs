namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pages side by side, one of them in view. They turn by themselves, and follow the hand.</summary>
public sealed class PageView : Component, IPointerDrag
{
    private const float DragPercentThreshold = 0.3f, AnimationTime = 0.4f, MovePageInterval = 5;

    private RectTransform? _content;
    private IReadOnlyList<Image> _indexImages = [];
    private Tween? _move;
    private bool _isDragging;

    public int Page { get; private set; }

    private float Width => Rect.Size.X;

    private int Last => Math.Max(0, _indexImages.Count - 1);

    /// <param name="content">The row of pages; each is as wide as this view.</param>
    /// <param name="indexImages">A mark for each page.</param>
    public void Set(RectTransform content, IReadOnlyList<Image> indexImages)
    {
        _content = content;
        _indexImages = indexImages;
        UpdateView();
    }

    /// <summary>Back to the first page.</summary>
    public void UpdateView()
    {
        _move?.Kill();
        _isDragging = false;
        SetPageIndex(0);
        Move(0);
    }

    public void SetPageIndex(int index)
    {
        Page = index;
        for (var i = 0; i < _indexImages.Count; i++)
        {
            _indexImages[i].Sprite = Assets.Load<Sprite>(i == index ? "ui/stud/on" : "ui/stud/off");
        }
    }

    public void OnDragBegin(PointerEvent e) => _isDragging = _move is not { IsPlaying: true };

    public void OnDrag(PointerEvent e)
    {
        if (_isDragging)
        {
            Move(Math.Clamp(_content!.AnchoredPosition.X + e.CanvasDelta.X, -Last * Width, 0));
        }
    }

    public void OnDragEnd(PointerEvent e)
    {
        if (_isDragging)
        {
            _isDragging = false;
            var dragged = (-_content!.AnchoredPosition.X / Width) - Page;
            Turn(Page + (Math.Sign(dragged) * (int)(Math.Abs(dragged) + 1 - DragPercentThreshold)));
        }
    }

    protected override void OnActivated() => StartRoutine(TurnByItself());

    private Co TurnByItself()
    {
        while (true)
        {
            yield return Wait.Seconds(MovePageInterval);
            if (!_isDragging && Last > 0)
            {
                Turn(Page < Last ? Page + 1 : 0);
            }
        }
    }

    private void Turn(int page)
    {
        SetPageIndex(Math.Clamp(page, 0, Last));
        _move = _content!.MoveAnchoredX(-Page * Width, AnimationTime).Ease(Ease.InOutQuad);
    }

    private void Move(float x) => _content!.AnchoredPosition = _content.AnchoredPosition with { X = x };
}

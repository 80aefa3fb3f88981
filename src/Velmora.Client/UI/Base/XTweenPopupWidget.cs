namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A question that slides in from a side, and out again before it closes.</summary>
public abstract class XTweenPopupWidget : PopupWidget
{
    private float _rest;
    private Tween? _slide;
    private bool _isLeaving;

    public required RectTransform Sheet { get; init; }

    /// <summary>From how far the sheet comes; below 0 from the left.</summary>
    public float Way { get; init; } = 600;

    public float Seconds { get; init; } = 0.3f;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Sheet.AnchoredPosition = Sheet.AnchoredPosition with { X = _rest + Way };
        _slide?.Kill();
        _isLeaving = false;
        _slide = Sheet.MoveAnchoredX(_rest, Seconds).Ease(Ease.OutCubic).OnComplete(OnTweenComplete);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        if (IsActive() && !_isLeaving)
        {
            _isLeaving = true;
            _slide?.Kill();
            _slide = Sheet.MoveAnchoredX(_rest + Way, Seconds).Ease(Ease.InCubic).OnComplete(() =>
            {
                OnTweenReverseComplete();
                base.Close(ignoreCloseAnimation);
            });
        }
    }

    protected virtual void OnTweenComplete()
    {
    }

    protected virtual void OnTweenReverseComplete()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _rest = Sheet.AnchoredPosition.X;
    }
}

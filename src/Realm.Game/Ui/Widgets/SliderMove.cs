namespace Realm.Game.Ui.Widgets;

/// <summary>Moves a bar to a value in real time; where a level was gained, through one complete fill first.</summary>
public sealed class SliderMove : Component
{
    public UISlider? slider;
    /// <summary>Its fill amount is the bar where the object has no slider.</summary>
    public UISprite? spriteSlider;

    [OwnState] bool isRunning, full;
    [OwnState] double startTime;
    [OwnState] float perValue, curValue, toValue, totalDuration;
    [OwnState] int curNum;
    [OwnState] UILabel? lab;
    [OwnState] Action? call, perCall;

    public float CurValue
    {
        get => slider?.value ?? spriteSlider?.fillAmount ?? 0;
        private set
        {
            if (slider != null) slider.value = value;
            else spriteSlider?.fillAmount = value;
        }
    }

    /// <param name="num">Complete fills on the way; more than one are shown as one.</param>
    /// <param name="duration">Seconds for one whole bar; 0 shows the value at once.</param>
    /// <param name="lab">Hidden while the bar passes a complete fill.</param>
    /// <param name="call">Runs at the end.</param>
    /// <param name="perCall">Runs when the bar stands full on its way.</param>
    /// <param name="minTime">A shorter movement is stretched to this.</param>
    public void SetSlider(float value, int num, float duration = 0, UILabel? lab = null, Action? call = null, Action? perCall = null,
        float minTime = 0)
    {
        FindBar();
        (this.call, this.perCall) = (call, perCall);
        if (isRunning && toValue == value) return;
        (this.lab, toValue, curValue) = (lab, Math.Min(value, 1), CurValue);
        num = Math.Clamp(num, 0, 1);
        float distance = num + (toValue - curValue);
        if (duration == 0 || minTime > 0 && distance <= 0)
        {
            Arrive();
            return;
        }
        (isRunning, full, curNum, startTime) = (true, false, 0, Platform.Clocks.Real);
        if (num == 1 && lab.Alive()) lab.Owner.Active = false;
        totalDuration = distance * duration;
        if (minTime > 0 && totalDuration < minTime) (duration, totalDuration) = (minTime / distance, minTime);
        perValue = (distance >= 0 ? 1 : -1) / duration;
    }

    protected override void Started() => FindBar();

    protected override void Step()
    {
        if (!isRunning) return;
        float passed = (float)(Platform.Clocks.Real - startTime), position = passed * perValue + curValue;
        full = (int)position > curNum && !full;
        if (full)
        {
            (curNum, CurValue) = ((int)position, 1);
            perCall?.Invoke();
        }
        else if (passed >= totalDuration) Arrive();
        else CurValue = position % 1;
    }

    void FindBar()
    {
        slider ??= Owner.Get<UISlider>();
        if (slider == null) spriteSlider ??= Owner.Get<UISprite>();
    }

    void Arrive()
    {
        (isRunning, CurValue) = (false, toValue);
        if (lab.Alive()) lab.Owner.Active = true;
        call?.Invoke();
    }
}

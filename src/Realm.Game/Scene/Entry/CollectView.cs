/*
 * Runs one gathering at a time, from the request to the server's result. CollectMode's events
 * drive it: coming to a target sends the request, the server's yes shows the bar, and Update moves
 * the bar and reports the end when the time is over. The state lies in two things together:
 * collectId says that something is under way, and the bar's visibility says whether it is being
 * timed or an answer is awaited. While an answer is awaited, protectionTime limits how long
 * collectId may block a new start.
 */
using System.Globalization;

namespace Realm.Game.Scene.Entry;

/// <summary>Begins and times a gathering. It is open all the while; only its bar comes and goes.</summary>
public sealed class CollectView : BaseView<CollectView>
{
    const float COLLECT_TIME = 5, PROTECTION_TIME = 8, MonsterTime = 2.5f;
    const float EffectHeight = 1.5f;

    public override string url => "UI/Main/Collect.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool waiting => false;
    public override bool IsCloseCantrol => false;
    public override bool IgnoresKeys => true;

    [Child("collect")]         SceneObject collect;
    [Child("collect")]         UISlider slider;
    [Child("collect/collect")] UISlider slider1;
    [Child("collect/ts")]      UILabel labText;

    /// <summary>Seconds that a start may stay unanswered, and that the gathering takes.</summary>
    float protectionTime, collectTime;
    string text = "";
    double startTime;
    /// <summary>
    /// The tenth of a second last written to the label, kept so that the text is rebuilt only when
    /// it changes.
    /// </summary>
    int shownTenths;

    /// <summary>What is being gathered, from the request on; 0 = nothing.</summary>
    public uint collectId { get; set; }
    /// <summary>None for a monster.</summary>
    public TrapVo? collectVo { get; set; }
    /// <summary>
    /// Tells whether the bar can be seen, not whether the view is open. CollectTrapView offers no
    /// button while this is true.
    /// </summary>
    public bool IsShow => collect.Alive() && collect.ActiveInTree;

    public override void Init() => collect.Active = false;

    public override void RegisterUpdateHandler()
    {
        Listen(CollectMode.Instance, UpdatedCurcollect);
        Listen(MapMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => collectId = 0;

    public override void DataUpdated(object sender, int code)
    {
        // Sent through CollectMode and not straight to CollectStop, so that the button beside a
        // point hears it as well.
        if (sender is MapMode && code == MapMode.CHANGE_MAP_OVER) CollectMode.Instance.CollectOut(collectId);
    }

    void UpdatedCurcollect(object sender, int code, object? param)
    {
        switch (code, param)
        {
            case (CollectMode.EVENT_COLLECTIN_TRAP, DisplayVo trap):
                CollectStart(trap, CollectType.Trap);
                break;
            case (CollectMode.EVENT_COLLECTIN_MONSTER, DisplayVo monster):
                CollectStart(monster, CollectType.Monster);
                CreateEffect(monster.Id);
                break;
            // The clock starts again here, so the wait for the server's yes does not count as
            // gathering. The -1 matches no tenth and forces the first label to be written.
            case (CollectMode.EVENT_COLLECTSTART, uint id):
                (collectId, startTime, shownTenths) = (id, Platform.Clocks.Real, -1);
                slider.value = slider1.value = 0;
                collect.Active = true;
                if (text.Length > 0) labText.text = text;
                break;
            // What is being gathered goes on, whatever becomes of something else.
            case (CollectMode.EVENT_COLLECTSTOP, uint id) when collect.Active && id != 0 && id != collectId:
                break;
            // Reached by an id of 0, by the current id, or by any id while the bar is hidden.
            // Clearing collectId is what allows the next start.
            case (CollectMode.EVENT_COLLECTSTOP, _):
                collectId = 0;
                collect.Active = false;
                if (CollectTrapView.Instance.IsOpened) CollectTrapView.Instance.CloseView();
                break;
            case (CollectMode.EVENT_COLLECTOUT, uint id):
                CollectStop(id);
                break;
        }
    }

    /// <summary>
    /// Claims collectId before the request is sent, so that repeated calls return at the first line
    /// until a stop, a quit or the time limit frees it. The view must be open already, which
    /// CollectMode.CollectIn sees to.
    /// </summary>
    public void CollectStart(DisplayVo vo, CollectType type)
    {
        if (!IsOpened || collectId != 0) return;
        var mode = CollectMode.Instance;
        (collectId, collectVo) = ((uint)vo.Id, vo as TrapVo);
        // A refusal is remembered per target: asking for the same id again keeps isCollect,
        // another id resets it.
        if (mode.collectId != collectId) (mode.isCollect, mode.collectId) = (false, collectId);
        // A monster's controller comes here in each of its steps: it asks once, however slow the answer is.
        (startTime, protectionTime) = (Platform.Clocks.Real, PROTECTION_TIME);
        (collectTime, text) = (type, collectVo?.SysTrapVo) switch
        {
            (CollectType.Monster, _) => (MonsterTime, Word("CollectView.Catching")),
            (CollectType.Trap, { } row) => (row.collect_time, string.IsNullOrEmpty(row.text) ? Word("CollectView_100") : row.text),
            _ => (COLLECT_TIME, text),
        };
        MountMode.Instance.MountDown();
        mode.CollectStart(collectId, type);
    }

    /// <summary>
    /// Only the current target can be left: an event about some other id changes nothing here.
    /// </summary>
    public void CollectStop(uint id)
    {
        if (!IsOpened || id != collectId) return;
        collect.Active = false;
        CollectMode.Instance.CollectQuit();
        collectId = 0;
    }

    /// <summary>
    /// The effect appears 1.5 above the monster's position, and is left out if the monster has no
    /// object on the map.
    /// </summary>
    public void CreateEffect(ulong id)
    {
        if (AppMap.Instance.GetMonster(id.ToString(CultureInfo.InvariantCulture)) is { HasObject: true } monster)
            EffectMgr.Instance.CreateMainEffect(EffectId.MAIN_COLLECT, monster.Position + new Vector3(0, EffectHeight, 0));
    }

    public override void Update()
    {
        if (!collect.Alive()) return;
        float passed = (float)(Platform.Clocks.Real - startTime);
        if (!collect.Active)
        {
            // The bar is hidden but a target is claimed, so an answer is due. After 8 seconds
            // without one the claim is dropped, or no gathering could begin again.
            if (collectId != 0 && passed > protectionTime) collectId = 0;
            return;
        }
        if (MeVo.instance.isDie)
        {
            // collectId is kept here. The server's stop clears it, or the time limit above does,
            // counted from the start of the gathering.
            CollectMode.Instance.CollectQuit();
            collect.Active = false;
            return;
        }
        // A time of 0 shows a full bar at once, which also avoids dividing by zero.
        slider.value = slider1.value = collectTime > 0 ? passed / collectTime : 1;
        // With 5 seconds to go and 1.26 passed, 3.74 is left: that rounds to 37 tenths and is
        // shown as 3.7. The lower bound of 0 keeps the last frame from showing a negative time.
        int tenths = (int)MathF.Round(MathF.Max(collectTime - passed, 0) * 10);
        if (tenths != shownTenths)
            labText.text = string.Create(CultureInfo.InvariantCulture, $"{text} ({(shownTenths = tenths) / 10f:f1})");
        if (passed <= collectTime) return;
        // However long the gathering took, the answer has its time.
        (startTime, protectionTime) = (Platform.Clocks.Real, PROTECTION_TIME);
        // Restarting the clock matters for long gatherings: after one of 10 seconds the 8 second
        // limit would already be over, and the claim would fall before the result came.
        CollectMode.Instance.CollectEnd();
        // Hiding the bar moves Update to its waiting branch, so the end is reported once.
        // collectId stays claimed until the result arrives.
        collect.Active = false;
    }

    public override void HandleBeforeCloseView()
    {
        (collectId, collectVo) = (0, null);
        // The view may be closed while collect is not bound yet, hence the null check.
        collect?.Active = false;
        base.HandleBeforeCloseView();
    }
}

using System.Collections;
using System.Globalization;

namespace Realm.Game.Modules.Welfare;

/// <summary>
/// A small bubble on the main screen in which somebody calls out that a timed activity is on. What is said, and by whom, depends on the
/// map; on each it is said once.
/// </summary>
public sealed class activityPromptView : BaseView<activityPromptView>
{
    /// <param name="Before">Seconds until it is said.</param>
    sealed record Line(string Text, float Before, float Seconds, string Colour);

    /// <param name="Icon">The head of who speaks.</param>
    sealed record Spot(uint Map, string Icon, Vector3 Place);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("info")]      SceneObject g_info;
    [Child("info/desc")] UILabel lab_desc;
    [Child("info/icon")] UISprite icon;

    uint _curActivityId, spokenOn;
    TaskHandle? speech;

    static ExperienceMode Mode => ExperienceMode.Instance;

    public uint CurActivityId
    {
        get => _curActivityId;
        set
        {
            // Every news of the timetable names it again: who speaks goes on.
            if (value == _curActivityId && spokenOn == MeVo.instance.mapId && speech is { Done: false }) return;
            NotShowInfo();
            (_curActivityId, spokenOn) = (value, MeVo.instance.mapId);
            if (Mode.CurActivityTipsShowedMapId.Contains(spokenOn) || BaseDataMgr.instance.GetDataById<SysCrontabActivity>(value) is not { } activity) return;
            int place = SpotsOf(activity).FindIndex(spot => spot.Map == spokenOn);
            if (place < 0 || LinesOf(activity).ElementAtOrDefault(place) is not { } lines) return;
            var spot = SpotsOf(activity)[place];
            g_info.LocalPosition = spot.Place;
            (icon.atlas, icon.spriteName) = (AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas), spot.Icon);
            speech = Opening.Start(UpdateInfo(lines));
        }
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        NotShowInfo();
        CurActivityId = Mode.CurActivityId;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ExperienceMode.UPDATE_LIMITACT) CurActivityId = Mode.CurActivityId;
    }

    public override void HandleBeforeCloseView()
    {
        CurActivityId = 0;
        base.HandleBeforeCloseView();
    }

    void NotShowInfo()
    {
        speech?.Stop();
        speech = null;
        g_info.Active = false;
    }

    IEnumerator UpdateInfo(List<Line> lines)
    {
        yield return null;
        for (int i = Mode.CurActivityTipsShowedIndex; i < lines.Count; i++)
        {
            yield return new WaitSeconds(lines[i].Before);
            lab_desc.text = $"[{lines[i].Colour}]{lines[i].Text}";
            g_info.Active = true;
            yield return new WaitSeconds(lines[i].Seconds);
            g_info.Active = false;
            Mode.CurActivityTipsShowedIndex = i;
        }
        if (!Mode.CurActivityTipsShowedMapId.Contains(spokenOn)) Mode.CurActivityTipsShowedMapId.Add(spokenOn);
    }

    // ---- how the table writes it: a map's entry stands between two "#"

    /// <summary>[map,icon,x,y]; others are left out.</summary>
    static List<Spot> SpotsOf(SysCrontabActivity activity) => [.. Entries(activity.shownews_map)
        .Select(static entry => entry.Replace(" ", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        .Select(static parts => parts is [var map, var icon, var x, var y, ..] ? new Spot(uint.Parse(map), icon, new(Number(x), Number(y), 0)) : new Spot(0, "", default))];

    /// <summary>[[text,seconds before it,seconds that it stays,colour],…]</summary>
    static List<List<Line>> LinesOf(SysCrontabActivity activity) => [.. Entries(activity.shownews_words)
        .Select(static entry => entry.Split("],[").Select(static line => line.Split(',', StringSplitOptions.RemoveEmptyEntries))
            .Where(static parts => parts.Length >= 4).Select(static parts => new Line(parts[0], Number(parts[1]), Number(parts[2]), parts[3])).ToList())];

    static IEnumerable<string> Entries(string? text) =>
        (text ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries).Select(static entry => entry.TrimStart('[').TrimEnd(']'));

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
}

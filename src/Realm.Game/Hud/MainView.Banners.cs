using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

// Short messages over the scene: what was gained, skills that struck by themselves, the name of the map. One of a kind every half second.
public sealed partial class MainView
{
    const float WelcomeSeconds = 1.5f, WelcomeRest = 1, WelcomeFade = 0.8f;
    const int Most = 50, TopDepth = 900000, StripGap = 8, StripEnd = 500;
    static readonly Vector2 strip = new(-12, 27);

    readonly List<SceneObject> gainList = [], skillList = [], barrageList = [];
    SceneObject? welcomeBanner;
    UILabel? welcomeTip;
    Vector3? welcomePlace;
    int welcomeEnd;
    /// <summary>The map that greets the player, and the game time until which it has the middle of the screen.</summary>
    uint greetingMap;
    double greetsUntil;

    static readonly Dictionary<ulong, string> gainIcons = new()
    {
        [0] = "", [500001] = "icon_yb_4", [900002] = "icon_bz_1", [900000] = "jinyan", [900003] = "icon_yb_1",
        [900030] = "900030", [900031] = "163101", [900033] = "163107", [900035] = "163113", [900044] = "900044",
    };

    void InitBanners()
    {
        welcomeTip = FindInChild<UILabel>("welcomeTip/label");
        foreach (string template in (ReadOnlySpan<string>)["ExpAndGoldGetView", "HangUpGetExpView", "SkillNameView", "BarrageView", "killTip"]) FindChild(template)?.Active = false;
        welcomeBanner = FindChild("welcomeTip");
        welcomeBanner?.Active = false;
    }

    void ShowGains()
    {
        if (itemQueue.Count >= Most) itemQueue.Clear();
        Cap(goodsQueue);
        Cap(barrageQueue);
        Cap(skillQueue);
        // A scene has the screen to itself. What is gained meanwhile is told afterwards, line by line.
        bool mayShow = Unasked.MayShow(Kind.Word);
        if (mayShow && goodsQueue.TryDequeue(out var goods)) ShowGoods(goods[0], goods[1]);
        else if (mayShow && itemQueue.Count > 0)
        {
            var gain = GetItemQueue(itemQueue);
            ShowItem(gain[0], gain[1], true, gain.Length > 2 ? gain[2] : 0, gain.Length > 3 ? gain[3] : 0);
        }
        // They belong to weddings.
        if (!MapParser.Instance.IsMarryMap) barrageQueue.Clear();
        else if (barrageQueue.TryDequeue(out string? wish)) ShowBarrage(wish);
        if (skillQueue.TryDequeue(out string? skill) && !ViewManager.CoversMessages()) ShowSkillName(skill);
        if (HangUpExpQueue.Count >= Most) HangUpExpQueue.Clear();
        if (!mayShow || HangUpExpQueue.Count == 0) return;
        var learned = GetItemQueue(HangUpExpQueue);
        ShowItem(learned[0], learned[1], true, learned.Length > 2 ? learned[2] : 0, 0);
    }

    /// <summary>Others fill the queues as fast as they like: the oldest lines make room.</summary>
    static void Cap<T>(Queue<T> queue)
    {
        while (queue.Count > Most) queue.Dequeue();
    }

    /// <summary>The next gain that is worth a line; small experience is passed over while something else waits.</summary>
    public ulong[] GetItemQueue(Queue<ulong[]> queue)
    {
        while (true)
        {
            var gain = queue.Dequeue();
            if (gain[0] != GoodsConst.EXP_GOODS_ID || gain[1] >= minExpShow || queue.Count == 0) return gain;
        }
    }

    /// <summary>A copy of a template, gone after a while. Without a place it stands where the template does.</summary>
    SceneObject? Banner(string template, SceneObject? parent, Vector3? place, float seconds, int layer = Layers.TopUI, int depth = TopDepth)
    {
        if (Copy(template, parent, layer, depth) is not { } copy) return null;
        if (place is { } at) copy.LocalPosition = at;
        copy.Scope.After(seconds, copy.Destroy);
        return copy;
    }

    SceneObject? Copy(string template, SceneObject? parent, int layer, int depth)
    {
        if (FindChild(template) is not { } original || !parent.Alive()) return null;
        var copy = original.Clone(parent);
        copy.SetLayer(layer);
        copy.GetOrAdd<UIPanel>().depth = depth;
        copy.Active = true;
        return copy;
    }

    SceneObject? GainLine()
    {
        bool covered = ViewManager.CoversMessages();
        // The result of a dungeon lists all of it.
        if (covered && MapParser.Instance.IsAllCopyType && MapControl.Instance.isSceneFightOver) return null;
        var line = Banner("ExpAndGoldGetView", ViewTree.go, Vector3.Zero, 1.6f);
        if (line == null) return null;
        gainList.Add(line);
        // The hero's pet fights on behind windows. Its finds stand side by side below them.
        if (!covered) return line;
        line.Get<TweenPosition>()?.Enabled = false;
        var anchor = line.Find("container")!.Get<UIAnchor>()!;
        (anchor.side, anchor.unitOffset) = (AnchorSide.BottomRight, strip);
        anchor.Place();
        return line;
    }

    /// <summary>The last line may still float when a scene begins.</summary>
    void KeepGainsOffScenes()
    {
        if (gainList.Count == 0) return;
        gainList.RemoveAll(static old => !old.Alive());
        bool mayShow = Unasked.MayShow(Kind.Word);
        foreach (var line in gainList) line.SetActive_EX(mayShow);
    }

    public void ShowItem(ulong tgoodsId, ulong tcount, bool isAdd, ulong addCount, ulong otherAdd)
    {
        if (tgoodsId == GoodsConst.EXP_GOODS_ID && MapParser.Instance.IsHangUp)
        {
            if (tcount < minExpShow) return;
            if (!ViewManager.CoversMessages())
            {
                ShowHangUpExp(tcount, addCount);
                return;
            }
        }
        if (GainLine() is not { } line) return;
        string count = CommonPart.Amount(tcount);
        if (tgoodsId == GoodsConst.EXP_GOODS_ID)
        {
            uint team = TeamMode.Instance.IsTeamNull() ? 0 : TeamMode.Instance.ExpAddRate;
            float percent = MeVo.instance.expRate + RoleMode.Instance.WorldLvExpAddPercent * 0.01f + 100;
            if (team != 0) count = StringUtils.Fill("{0}({1}%+[00C12A]{2}%[-])", addCount + otherAdd + tcount, percent.ToString("G7", CultureInfo.InvariantCulture), team);
            else if (addCount != 0) count = StringUtils.Fill("{0}  (+{1})", tcount, addCount);
        }
        line.Find("container/icon/label")?.Get<UILabel>()?.text = LanguageManager.GetWord(isAdd ? "MainView_600" : "MainView_500");
        if (gainIcons.TryGetValue(tgoodsId, out string? sprite) && line.Find("container/icon")?.Get<UISprite>() is { } icon)
        {
            // Those that go by a number are the icons of goods.
            if (uint.TryParse(sprite, out uint goods)) icon.SetItemIcon(goods);
            else icon.spriteName = sprite;
        }
        Fit(line, count);
    }

    /// <summary>Where fights go on by themselves, experience stands beside the player, in letters that are pictures.</summary>
    void ShowHangUpExp(ulong count, ulong added)
    {
        if (Banner("HangUpGetExpView", ViewTree.go, new(210, -215, 0), 1.6f) is not { } line) return;
        string text = Pictures(count);
        line.Find("container/num")?.Get<UILabel>()?.text = added == 0 ? text : $"{text} \n {Pictures(added)}";

        static string Pictures(ulong number) => VoUtils.ConvertToColorStr("+" + VoUtils.GetStringValue(number), "huixue_").ToString();
    }

    public void ShowGoods(ulong tgoodsId, ulong tcount)
    {
        if (GainLine() is not { } line) return;
        GoodsConst.GetNameColor((uint)tgoodsId, out string name, out string _);
        line.Find("container/icon/label")?.Get<UILabel>()?.text = Word("MainView_600");
        line.Find("container/icon")?.Get<UISprite>()?.SetItemIcon(GoodsConst.GetIcon((uint)tgoodsId));
        Fit(line, $"{name} ×{CommonPart.Amount(tcount)}");
    }

    /// <summary>The ground is as wide as the words on it, and ends at the side of the screen.</summary>
    void Fit(SceneObject line, string text)
    {
        if (line.Find("container/icon/num")?.Get<UILabel>() is not { } label) return;
        label.text = text;
        // The word stands 94 units left of the icon's middle, the number begins 27 right of it.
        int width = label.width + 150;
        line.Find("container/bg")?.Get<UIWidget>()?.width = width;
        if (line.Find("container/icon") is { } icon) icon.LocalPosition = icon.LocalPosition with { X = -43 - label.width };
        if (line.Find("container")?.Get<UIAnchor>() is not { side: AnchorSide.BottomRight }) return;
        foreach (var older in gainList)
        {
            if (older == line || !older.Alive() || older.Find("container")?.Get<UIAnchor>() is not { side: AnchorSide.BottomRight } place) continue;
            place.unitOffset -= new Vector2(width + StripGap, 0);
            place.Place();
            // The left end belongs to a new level.
            if (place.unitOffset.X < StripEnd - UIRoot.Width) older.Destroy();
        }
    }

    public void ShowSkillName(string str)
    {
        if (Banner("SkillNameView", ViewTree.go, null, 3, Layers.UI, 10000) is not { } name) return;
        skillList.RemoveAll(static old => !old.Alive());
        skillList.Add(name);
        name.Find("container/label")?.Get<UILabel>()?.text = str;
        if (name.Find("container") is not { } words) return;
        TweenUtils.AddTweenPositionComponent(words, Vector3.Zero, new(0, 130, 0), 1);
        words.Scope.After(1.5f, () =>
        {
            TweenUtils.AddTweenPositionComponent(words, words.LocalPosition, words.LocalPosition + new Vector3(30, 0, 0), 0.3f);
            TweenUtils.AddTweenAlphaComponent(words, 1, 0, 0.3f);
        });
    }

    /// <summary>A wish of a guest crosses the screen at a height of its own.</summary>
    public void ShowBarrage(string str)
    {
        const float Seconds = 8, Way = 1600;
        if (Banner("BarrageView", ViewTree.go, null, Seconds) is not { } wish) return;
        wish.LocalPosition += new Vector3(0, Platform.Random.Next(100, 500), 0);
        barrageList.RemoveAll(static old => !old.Alive());
        barrageList.Add(wish);
        if (wish.Find("container") is not { } words || words.Find("label")?.Get<UILabel>() is not { } label) return;
        label.text = str;
        // A long one has further to go until its end has left.
        TweenUtils.AddTweenPositionComponent(words, Vector3.Zero, new(-Way - label.width, 0, 0), Seconds);
    }

    /// <summary>The player beside whoever was beaten.</summary>
    public void ShowKillTip(string name, byte job, byte sex, byte changeJobLevel)
    {
        if (Banner("killTip", Viewport.go, new(0, 196, 0), 2.5f) is not { } tip) return;
        var me = MeVo.instance;
        Head("killer", me.Name ?? "", me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        Head("killed", name, "", job, sex, changeJobLevel);
        tip.Find("killed")?.Get<UISprite>()?.color = ColorConst.GRAY_COLOR;

        void Head(string side, string who, string icon, byte job, byte sex, byte level)
        {
            tip.Find(side + "/name")?.Get<UILabel>()?.SetLiteral(who);
            tip.Find(side)?.Get<UISprite>()?.SetHeadIcon(icon, job, sex, level);
        }
    }

    bool IsGreeting => Platform.Clocks.Game < greetsUntil;

    /// <summary>The name of the map is about to show.</summary>
    public void ExpectWelcome(float seconds) => greetsUntil = Platform.Clocks.Game + seconds;

    public void ShowWelcome(string mapName)
    {
        if (welcomeTip == null || welcomeBanner is not { } banner) return;
        (greetingMap, greetsUntil) = (MapParser.Instance.MapId, Platform.Clocks.Game + WelcomeSeconds + WelcomeRest + WelcomeFade);
        welcomeTip.text = mapName;
        banner.Active = true;
        TweenUtils.AddTweenAlphaComponent(banner, 0, 1, 0.3f);
        // It glides in, rests a second and fades.
        welcomePlace ??= banner.LocalPosition;
        TweenUtils.AddTweenPositionComponent(banner, welcomePlace.Value + new Vector3(0, 60, 0), welcomePlace.Value, WelcomeSeconds, method: Ease.QuadOut);
        Platform.Timers.Cancel(welcomeEnd);
        welcomeEnd = banner.Scope.After(WelcomeSeconds + WelcomeRest, () =>
        {
            // Behind a talk it would wait for its end, and greet the player on the next map.
            if (banner.ActiveInTree) TweenUtils.AddTweenAlphaComponent(banner, 1, 0, WelcomeFade);
            else banner.Active = false;
        });
    }

    /// <summary>
    /// The name gives way to whatever else is told in the middle, such as the bar of a gathering, and whoever hurries on does not take it along to
    /// the next map.
    /// </summary>
    void EndWelcome()
    {
        if (welcomeBanner is not { Active: true } banner || IsGreeting && MapParser.Instance.MapId == greetingMap && !CollectView.Instance.IsShow
            && (Unasked.Now & Busy.Another) == 0) return;
        (banner.Active, greetsUntil) = (false, 0);
        Platform.Timers.Cancel(welcomeEnd);
    }

    void ClearGains() => Clear(itemQueue, gainList);
    public void ClearBarrage() => Clear(barrageQueue, barrageList);
    public void ClearSkill() => Clear(skillQueue, skillList);

    static void Clear<T>(Queue<T> waiting, List<SceneObject> shown)
    {
        waiting.Clear();
        foreach (var banner in shown) banner.Destroy();
        shown.Clear();
    }
}

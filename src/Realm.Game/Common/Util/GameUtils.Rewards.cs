using System.Collections;
using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Common.Util;

// Icons of rewards that fly to where they are kept, and the ways to get more.
public static partial class GameUtils
{
    public enum ItemsMoveToTargetType { none, skill, monster }

    const float Apart = 0.2f;

    /// <summary>The flights that are under way.</summary>
    public static readonly List<CoroutineTask> ItemsMoveToTarget = [];

    /// <summary>
    /// Lets icons fly from the main screen's container to a target, one after another. A new batch takes the place of the old.
    /// </summary>
    /// <param name="Target">The container's place as seen from the target.</param>
    /// <param name="iconName">What a single icon shows when there is no list.</param>
    /// <param name="speed">Seconds of each flight.</param>
    public static void RewardItemMoveToTarget(List<PKeyValue>? goodsId, Vector3 Target, string? iconName, ItemsMoveToTargetType type, float speed)
    {
        var main = MainView.Instance;
        if (main.RewardItems is not { } container || !container.Alive())
            return;
        container.SetActive_EX(true);
        var panel = container.Get<UIPanel>();
        panel?.depth = 999999;
        StopMoveToTarget();
        if (goodsId != null)
        {
            for (int i = 0; i < goodsId.Count; i++)
            {
                if (Icon(i) is not { } icon)
                    return;
                if (GoodsConst.GetIcon(goodsId[i].key) is not "" and var name)
                    SetSprite(icon, name, uint.TryParse(name, CultureInfo.InvariantCulture, out uint id) ? GetAtlasFromeIconId(id) : null);
                else
                    SetSprite(icon, "10000", UIAtlases.Find("CommonIcon"));
                Fly(i, icon, i == goodsId.Count - 1);
            }
            return;
        }

        if (string.IsNullOrEmpty(iconName) || Icon(0) is not { } single)
            return;
        panel?.depth = 900000;
        single.SetLayer(Layers.TopUI);
        if (type == ItemsMoveToTargetType.monster)
            SetSprite(single, iconName, UIAtlases.Find("MonsterHeadAtlas"));
        else if (type == ItemsMoveToTargetType.skill)
            SetSprite(single, iconName, UIAtlases.Find("SkillIcon"));
        Fly(0, single, true);

        SceneObject? Icon(int number)
        {
            var icon = container.Find(number.ToString());
            if (icon == null && main.RewardItemsMode.Alive())
            {
                icon = main.RewardItemsMode.Clone(container);
                icon.Name = number.ToString();
            }
            icon?.PlaceLocally(Vector3.Zero, icon.LocalRotation, Vector3.One);
            icon?.SetActive_EX(true);
            return icon;
        }

        void Fly(int number, SceneObject icon, bool last) =>
            ItemsMoveToTarget.Add(CoroutineManager.StartCoroutine(MoveToTarget(number, icon, Target, last, speed)));
    }

    static void SetSprite(SceneObject icon, string name, AtlasData? atlas)
    {
        if (icon.GetBelow<UISprite>(includeInactive: true) is { } sprite)
            (sprite.atlas, sprite.spriteName) = (atlas, name);
    }

    /// <summary>The first atlas of icons that has this one.</summary>
    public static AtlasData? GetAtlasFromeIconId(uint iconId)
    {
        foreach (string name in (ReadOnlySpan<string>)["CommonIcon1", "CommonIcon", "MonsterHeadAtlas"])
            if (UIAtlases.Find(name) is { } atlas && atlas.TryGet($"{iconId}", out _))
                return atlas;
        return null;
    }

    public static IEnumerator MoveToTarget(int i, SceneObject go, Vector3 Target, bool last, float speed)
    {
        if (i > 0)
            yield return new WaitSeconds(i * Apart);
        if (!go.Alive())
            yield break;
        go.Get<TweenScale>()?.Begin();
        var flight = go.GetOrAdd<TweenPosition>();
        flight.onFinished.Set(() => finish(go, last));
        (flight.duration, flight.from, flight.to) = (speed, Vector3.Zero, -Target);
        flight.Restart();
    }

    public static void finish(SceneObject go, bool last)
    {
        go.SetActive_EX(false);
        if (!last)
            return;
        MainView.Instance.RewardItems?.SetActive_EX(false);
        StopMoveToTarget();
    }

    /// <summary>Ends the flights, also those that are past their wait: their end must not hide the next batch.</summary>
    public static void StopMoveToTarget()
    {
        foreach (var task in ItemsMoveToTarget.ToArray())
            CoroutineManager.StopCoroutine(task);
        ItemsMoveToTarget.Clear();
        foreach (var icon in MainView.Instance.RewardItems?.Children.ToArray() ?? [])
        {
            if (icon.Get<TweenPosition>() is { } flight)
            {
                flight.onFinished.Clear();
                flight.Enabled = false;
            }
            icon.SetActive_EX(false);
        }
    }

    /// <summary>Where goods are to be had.</summary>
    public static List<GuideSourceItemVO> GetGoodsData(uint goodsId) => GoodsConst.GetGoodsData(goodsId);

    /// <summary>Leads the player to one of the ways to get something; false when it is shut.</summary>
    public static bool PopSourceItem(GuideSourceItemVO vo, uint goodsId)
    {
        if (!CanFollowSource(vo, "GameUtils_100", "GameUtils_200")) return false;
        FollowSource(vo, goodsId);
        return true;
    }

    /// <summary>Says why not, in the caller's words: the activity is not open now, or the source is only a notice.</summary>
    public static bool CanFollowSource(GuideSourceItemVO vo, string shutKey, string noticeKey)
    {
        bool keepsHours = vo.id != Function.ChallengeLords && ExperienceMode.Instance.activityList.Exists(status => status.actId == vo.id);
        string? refusal = keepsHours && !ExperienceMode.CheckTimeBykey((uint)vo.id) ? shutKey
            : vo.id == Function.Notice ? noticeKey : null;
        if (refusal != null) MessageManager.Show(Word(refusal));
        return refusal == null;
    }

    public static void FollowSource(GuideSourceItemVO vo, uint goodsId)
    {
        const int ByMap = 2;
        if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(vo.id) is { type: ByMap } rule)
            MapMode.Instance.changeScene(rule.jump_id);
        else if (vo.id == Function.Dismantle) GoodsView.Instance.OpenViewWithParam(GoodsView.BagSubPageType.Destroy, 0, 0, 0);
        else CommonMode.Instance.OpenPanel(vo.id, vo.OtherId != 0 ? (uint)vo.OtherId : goodsId, vo);
    }
}

/*
 * Plays one shower at a time and, in the largest, lets the player tap flowers for goods.
 * FlowerControl opens it with the oldest waiting effect, and closing it starts the next.
 * HandleAfterOpenView sets the closing timer, turns the goods into awardList and lays out the
 * flowers. Only the first of flowers is visible; each tap draws from awardList, removes that
 * flower and shows the next.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Marriage.Flowers;

/// <summary>It rains petals over everything. In the largest shower flowers come down, too: whoever taps one may find something in it.</summary>
public sealed class FlowerDropView : BaseView<FlowerDropView>
{
    const float ShownSeconds = 12.233f, LongestShower = 15, FirstFlower = 2, Opens = 0.45f, Rests = 0.5f;
    const int FewestFlowers = 2, MostFlowers = 3, xPadding = 100, yPadding = 90, Circle = 360;
    /// <summary>More of one thing is never caught.</summary>
    const uint MostOfOne = 999;

    public override string url => "UI/Flower/FlowerDropView.assetbundle";
    public override Kind Kind => Kind.Word;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool IgnoresKeys => true;
    public override bool waiting { get => false; set { } }

    [Child("effect")]   SceneObject effect;
    [Child("petals")]   SceneObject petals;
    [Child("flower")]   SceneObject flower;
    [Child("flower/0")] SceneObject template;

    public FlowerEffectMsg_52_9? data;
    public FlowerType flowerType;
    /// <summary>What is still to be found, each thing by itself.</summary>
    public List<uint> awardList = [];
    /// <summary>Those that were not tapped; the first is the one that shows.</summary>
    public List<SceneObject> flowers = [];
    public EffectControler? effectControler;

    public void OpenView(FlowerEffectMsg_52_9 data)
    {
        (this.data, flowerType) = (data, (FlowerType)data.type);
        OpenView();
    }

    /// <summary>
    /// Leaves data as it is; where that is null, nothing can be found in the flowers.
    /// </summary>
    public void OpenView(FlowerType type)
    {
        flowerType = type;
        OpenView();
    }

    public override void CloseView()
    {
        base.CloseView();
        // The window is not checked here, so the next shower can begin while this one may still
        // count as open.
        FlowerControl.Instance.CheckPlayFlowerDrop(checkViewOpen: false);
    }

    public void EffectPlayEnd() => CloseView();

    public override void HandleAfterOpenView()
    {
        SoundMgr.Instance.PlayUIAudio(SoundId.Sound_Flower, 0, true);
        ClearEffect();
        bool isShower = flowerType == FlowerType.three;
        petals.Active = !isShower;
        // An effect that could not be loaded never ends.
        Opening.After(isShower ? LongestShower : ShownSeconds, EffectPlayEnd);
        if (isShower)
        {
            // Both callbacks are tied to this opening. It is kept in a local, because the effect
            // may be created later, when Opening could already be another one.
            var (end, created) = (Opening.Guard(EffectPlayEnd), Opening);
            EffectMgr.Instance.CreateMainEffect(EffectId.Main_FlowerDrop2, Vector3.Zero, playedCallBack: () => end(), createdCallback: made => created.Guard(() => EffectCreated(made))());
        }
        // One entry for each piece: two of goods 5 and one of goods 7 give [5, 5, 7]. The cap is
        // applied before the cast, so the count fits an int.
        awardList = [.. (data?.awardGoods ?? []).SelectMany(goods => Enumerable.Repeat(goods.id, (int)Math.Min(goods.count, MostOfOne)))];
        // The upper bound of Next is exclusive, hence the + 1: two or three flowers. Other showers
        // get none, and ShowNext then does nothing.
        LayOut(isShower ? Platform.Random.Next(FewestFlowers, MostFlowers + 1) : 0);
        Opening.After(FirstFlower, ShowNext);
    }

    void EffectCreated(SceneObject? made)
    {
        if (made == null) return;
        effectControler = made.Get<EffectControler>();
        made.SetLayer(effect.Layer);
        UIDrawBinding.Bind(made, null);
    }

    public override void HandleBeforeCloseView()
    {
        ClearEffect();
        flowers.Clear();
        awardList.Clear();
        base.HandleBeforeCloseView();
    }

    void ClearEffect()
    {
        if (effectControler is not { } shower) return;
        // Forgotten before it is cleared, and cleared without its callback, so that the end of the
        // effect does not close the window again.
        effectControler = null;
        if (shower.Alive()) shower.Clear(callback: false);
    }

    // ---- flowers

    void LayOut(int count)
    {
        flowers.Clear();
        template.Active = false;
        for (int i = 0; i < count; i++)
        {
            // The template serves as the first flower, and only the others are cloned.
            var one = i == 0 ? template : template.Clone(flower);
            one.Name = $"{i}";
            // Upright is what is in it; only the flower itself is turned.
            one.Find("flower")!.LocalAngles = new(0, 0, Platform.Random.Next(Circle));
            // Within spreads evenly to both sides of the centre: at a width of 1280 the reach is
            // 640 - 100 = 540, and a draw of 0.75 gives 270.
            one.LocalPosition = new(Within(UIRoot.Width / 2 - xPadding), Within(UIRoot.Height / 2 - yPadding), 0);
            one.Find("itemIcon")!.Active = false;
            one.Get<Button>()!.onClick = Tap;
            one.Active = false;
            flowers.Add(one);
        }

        static float Within(float reach) => (Platform.Random.NextSingle() * 2 - 1) * reach;
    }

    void ShowNext()
    {
        if (flowers is [var next, ..]) next.Active = true;
    }

    void Tap(SceneObject tapped)
    {
        // A caught flower stays visible for 0.95 seconds, and a second tap must not draw again.
        tapped.Get<Button>()!.onClick = null;
        if (Find() is not 0 and var goodsId) Catch(tapped, goodsId);
        else
        {
            tapped.Active = false;
            MessageManager.Show(Word("FlowerDropView_200"));
        }
        // Only after Find, whose chance counts the tapped flower too.
        flowers.Remove(tapped);
        ShowNext();
    }

    /// <summary>The fewer flowers are left, the surer: the last ones hold whatever was not found.</summary>
    uint Find()
    {
        // With one thing in three flowers the chance is 1/3, after a miss 1/2, then 1. From 1 on a
        // find is certain, because NextSingle stays below 1. Each tap takes one thing at most; 0
        // means nothing was found.
        float chance = flowers.Count == 0 ? 0 : (float)awardList.Count / flowers.Count;
        if (chance <= 0 || Platform.Random.NextSingle() > chance) return 0;
        int found = Platform.Random.Next(awardList.Count);
        uint goodsId = awardList[found];
        awardList.RemoveAt(found);
        return goodsId;
    }

    void Catch(SceneObject tapped, uint goodsId)
    {
        SoundMgr.Instance.PlayUIAudio(SoundId.Sound_OpenGoldBox);
        tapped.Find("flower")!.Active = false;
        var icon = tapped.Find("itemIcon")!;
        var item = BaseDataMgr.instance.GetDataById<SysItemVo>(goodsId);
        icon.Get<UISprite>()!.SetItemIcon(item?.icon ?? 0);
        (icon.Active, icon.LocalScale) = (true, new(0.4f));
        TweenScale.Begin(icon, Opens, Vector3.One);
        Opening.After(Opens + Rests, () => tapped.Active = false);
        // The catch is shown at once, without waiting for the server's answer.
        FlowerControl.Instance.request10(data?.effectId ?? 0, goodsId);
        MessageManager.Show(Word("FlowerDropView_100", item?.name));
    }
}

/*
 * Shows where an item can be found, in two forms built from the same voList: the line of signs
 * from setAccessTo and the sliding list from setOutPut. Entries of both end in OnBTNClick.
 * OnOutPut moves the sliding list, with IsOutPutShow holding its side and changeFinish barring a
 * new slide until showOutPutfinish has run.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Bag.Details;

// Where the item is found: a line of signs below the text. The list that slides out at the side is only for scripts.
public abstract partial class GoodsDetailBase<T>
{
    const float OutputIn = -170, OutputOut = -540, SlideSeconds = 0.3f;
    const int OutputWidth = 360, OutputRowHeight = 45, OutputMargin = 90, LongOutput = 5;

    [Child("background/AccessTo")]          SceneObject AccessTo;
    [Child("background/AccessTo/sc_/Grid")] UIGrid AccessToGrid;
    [Child("background/Access")]            SceneObject access;
    [Child("background/Access/btn_OutPut")] Button btn_OutPut;
    [Child("OutPut/view")]                  SceneObject outputView;
    [Child("OutPut/view/bg")]               UISprite outputGround;
    [Child("OutPut/view/none")]             SceneObject outputNone;
    [Child("OutPut/view/sc_/Grid")]         UIGrid OutPutGrid;

    List<GuideSourceItemVO> voList = [];
    uint OutPutGoodsid;
    bool IsOutPutShow, changeFinish = true;

    public List<GuideSourceItemVO> GetGoodsData(uint goodsId) => GameUtils.GetGoodsData(goodsId);

    void setAccessTo()
    {
        // Sealed sources stay in this line, whereas setOutPut leaves that choice to
        // HidesSealedSources.
        var sources = GoodsSource.Listed(voList, Texts.SourceShop, hidesSealed: false, OnBTNClick);
        // Beside the window of sources they would stand twice.
        AccessTo.Active = sources.Count > 0 && !isSource;
        AccessToGrid.Fill<SourceSign, GoodsSource>(sources);
        AccessToGrid.Owner.GetAbove<UIScrollView>()?._Reset_(Vector3.Zero);
    }

    void OnBTNClick(GuideSourceItemVO entry)
    {
        // The window closes only if PopSourceItem returns true.
        if (GameUtils.PopSourceItem(entry, OutPutGoodsid)) CloseView();
    }

    void OnOutPut(SceneObject sender)
    {
        if (!changeFinish) return;
        (changeFinish, outputView.Active) = (false, true);
        // The start is set outright and the end is the other side: a hidden list goes from -540 to
        // -170. IsOutPutShow may flip only after both have been worked out.
        outputView.LocalPosition = new(IsOutPutShow ? OutputIn : OutputOut, 0, 0);
        TweenPosition.Begin(outputView, SlideSeconds, new(IsOutPutShow ? OutputOut : OutputIn, 0, 0)).onFinished.Set(showOutPutfinish);
        IsOutPutShow = !IsOutPutShow;
    }

    void showOutPutfinish() => changeFinish = true;

    public void setOutPut()
    {
        var sources = GoodsSource.Listed(voList, Texts.OutputShop, HidesSealedSources, OnBTNClick, Texts.OutputLevel);
        OutPutGrid.Fill<SourceLine, GoodsSource>(sources);
        outputNone.Active = sources.Count > 0;
        // From five rows on, the ground grows with the list: 6 rows give 6 * 45 + 90 = 360.
        // Shorter lists leave its size alone.
        if (sources.Count >= LongOutput)
            (outputGround.width, outputGround.height) = (OutputWidth, sources.Count * OutputRowHeight + OutputMargin);
    }
}

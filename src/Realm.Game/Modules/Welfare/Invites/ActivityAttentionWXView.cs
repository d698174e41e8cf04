/*
 * Fills the page in Init from the first entry of AttentionWXmsg: words, goods, and a picture that
 * ShowCode receives once loaded. Without an entry all three stay as the layout has them, and a
 * picture that is null is only logged.
 */
namespace Realm.Game.Modules.Welfare.Invites;

/// <summary>A picture to be scanned with a phone, and what following the publisher brings.</summary>
public sealed class ActivityAttentionWXView : SimpleView
{
    [Child("Label/Texture")]    UITexture texture;
    [Child("desc/specialdesc")] UILabel specialdesc;
    [Child("award")]            RewardRow awards;

    public override bool IsLazyUI => true;

    public override void Init()
    {
        if (ActivityMode.Instance.AttentionWXmsg is not { list: [var follow, ..] }) return;
        specialdesc.text = StringUtils.Fill(VoUtils.GetWordWithLine("ActivityAttentionWXView_100"), follow.desc);
        awards.Show(follow.goods);
        Opening.Start(WebPicture.Load(follow.qrCode, ShowCode));
    }

    void ShowCode(PictureData? picture)
    {
        if (picture != null) texture.mainTexture = picture;
        else Log.Error("二维码有误");
    }
}

namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>What the server wants to be read; all notices share it.</summary>
public sealed class NoticePage : SimplePage
{
    [Child("title")]         UILabel lblTitle;
    [Child("panel")]         UIScrollView activityScrollview;
    [Child("panel/gonggao")] UILabel lblGongGao;

    public void ShowNotice(PActivityNotice notice)
    {
        (lblTitle.text, lblGongGao.text) = (notice.title, notice.content);
        activityScrollview.ResetPosition();
    }
}

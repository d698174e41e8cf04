using System.Collections;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Guides;

/// <summary>A step that says something about a widget.</summary>
public abstract class GuidePointingAction : GuideScriptAction
{
    protected const int Lookups = 10;
    protected const float LookupPause = 0.3f;

    protected string path = "", music = "";
    protected float delay;
    string? tip;

    /// <summary>"@Key" stands for a text of the language table.</summary>
    protected string? Tip => tip is ['@', .. var key] ? Word(key) : tip;

    /// <summary>One hand-in may bring both a scene and a guide. The scene goes first, unless it waits for the guide.</summary>
    protected static bool SceneComesFirst => MapMode.InStory && (StoryMode.IsFramed || StoryView.Instance.IsOpened)
        && StoryActionMgr.Instance.CurAction is not GuideAction;

    public override void ParseNode(XElement node) =>
        (path, tip, music, delay) = (Text(node, "path"), (string?)node.Attribute("tip"), Text(node, "music"), Delay(node));

    /// <summary>
    /// The widget, if its window is shown. A path that ends in "#1101" means the cell that holds these goods, wherever sorting has put it.
    /// Of several paths parted by "|", the first that is there counts.
    /// </summary>
    protected SceneObject? Find() => path.Split('|').Select(Find).FirstOrDefault(found => found != null);

    static SceneObject? Find(string path)
    {
        var found = path.Split("/#") is [var list, var goods] && uint.TryParse(goods, out uint goodsId)
            ? ViewTree.go.Find(list)?.AllBelow<ItemContainer>().Find(cell => cell.GoodsId == goodsId)?.Owner
            : ViewTree.go.Find(path);
        return GuideView.IsInShownWindow(found) ? found : null;
    }

    protected void GiveUp()
    {
        Log.Warning($"guide {Manager.curGuideType} ends: there is nothing to point at in \"{path}\"");
        Manager.CacelGuideState();
    }

    protected void Speak()
    {
        if (music != "") SoundMgr.Instance.PlaySpeechAudio(music);
    }
}

/// <summary>Points at a button or toggle until it is clicked.</summary>
public sealed class GuideScriptAction_Button : GuidePointingAction
{
    int guideId, width, height, offsetX, offsetY;
    bool isLastOne, showMask, stopAI = true;
    SceneObject? gameObject;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (guideId, showMask) = (Number(node, "guideId"), Flag(node, "showMask"));
        (width, height) = (Number(node, "width"), Number(node, "height"));
        (offsetX, offsetY) = (Number(node, "offsetX"), Number(node, "offsetY"));
        stopAI = Text(node, "stopAI") == "" || Flag(node, "stopAI");
    }

    public override void Run(bool isLastOne)
    {
        this.isLastOne = isLastOne;
        Start(Point());
    }

    IEnumerator Point()
    {
        GuideView.Instance.CloseView();
        while (SceneComesFirst) yield return null;
        GuideModel.Instance.IsInButtonGuide = true;
        for (int tries = 1; (gameObject = Find()) == null && tries < Lookups; tries++)
        {
            if (!Manager.Isforce) GuideMaskView.Instance.CloseView();
            else if (!isLastOne) GuideMaskView.Instance.OpenView();
            yield return new WaitSeconds(LookupPause);
        }
        if (gameObject != null && delay > 0)
        {
            Manager.BlocksInput = true;
            yield return new WaitSeconds(delay);
            Manager.BlocksInput = false;
            while (SceneComesFirst) yield return null;
            // A list may have been sorted meanwhile.
            gameObject = Find();
        }
        if (gameObject == null || !Hook(gameObject))
        {
            GiveUp();
            yield break;
        }
        GuideMaskView.Instance.CloseView();
        GuideView.Instance.OpenGuide(gameObject, Tip, null, guideId, showMask, width, height, offsetX, offsetY, stopAI);
        Speak();
        GuideModel.Instance.IsInButtonGuide = false;

        // The click ends this routine with its step. Once anything else has closed the overlay, no click will ever come.
        while (GuideView.Instance.IsOpened) yield return null;
        Manager.CacelGuideState();
    }

    bool Hook(SceneObject widget)
    {
        if (widget.Get<Button>() is { } button) Manager.SetCurrentGuideButton(button, RunEnd, null);
        else if (widget.Get<UIToggle>() is { } toggle) Manager.SetCurrentGuideToggle(toggle, RunEnd);
        else if (widget.Get<UICollider>() != null) Manager.SetCurrentGuideButton(widget.GetOrAdd<UIWidgetContainer>(), RunEnd, null);
        else return false;
        return true;
    }

    public override void AutoRun()
    {
        if (gameObject.Alive() && GuideView.Instance.GetGuideItemTf() == gameObject) GuideView.Press(gameObject);
    }
}

/// <summary>Puts a text beside a widget. It stays while the next action runs, unless that takes it away.</summary>
public sealed class GuideScriptAction_Say : GuidePointingAction
{
    public override void Run(bool isLastOne) => Start(Say());

    IEnumerator Say()
    {
        GuideView.Instance.CloseView();
        while (SceneComesFirst) yield return null;
        GuideMaskView.Instance.OpenView();
        Manager.BlocksInput = true;
        if (delay > 0) yield return new WaitSeconds(delay);
        SceneObject? widget;
        for (int tries = 1; (widget = Find()) == null && tries < Lookups; tries++) yield return new WaitSeconds(LookupPause);
        if (widget == null)
        {
            GiveUp();
            yield break;
        }
        GuideMaskView.Instance.CloseView();
        Manager.BlocksInput = false;
        GuideView.Instance.OpenGuide(widget, Tip, null, 0, false, 0, 0, 0, 0, true);
        RunEnd();
        Speak();
    }

    public override void AutoRun() => GuideView.Instance.CloseView();
}

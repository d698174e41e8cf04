using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>A bubble over the player, or over an actor that the story has made.</summary>
public class TalkAction : LastingAction
{
    public string? id, resource, words;
    public float delay;
    /// <summary>A voice for each sex.</summary>
    public string[]? voicePath;
    public bool bustVisible;
    protected ActionDisplay? speaker;

    public override bool MannualSwitch => true;
    public override bool CanMannualSwitch => bustVisible;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (id, resource, words, delay) = (Text(node, "a1"), Text(node, "a2"), Words(node, "a3"), Number<float>(node, "a4"));
        if (Text(node, "a5") is { Length: > 0 } voices) voicePath = voices.Split(',');
    }

    public override void Run()
    {
        if ((speaker = GetDisplay(id) as ActionDisplay) == null)
        {
            Finish();
            return;
        }
        speaker.Speak(words ?? "", 0, delay);
        if (delay > 0) After(delay, Finish);
        if (voicePath != null) SoundMgr.Instance.PlaySpeechAudio(Choice(voicePath, MeVo.instance.sex));
    }

    public override void skip()
    {
        base.skip();
        speaker?.speakObject?.SetActive_EX(false);
    }

    public override void Clear() => Finish();
}

/// <summary>A line with a face, in the talk window of the story: the player's on the left, anybody else's on the right.</summary>
public sealed class EmotionAction : TalkAction
{
    public string? key;
    UISprite? sprEmotion;
    StoryView? window;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        key = Text(node, "key");
    }

    public override void Run()
    {
        base.Run();
        if (finished || (window = StoryView.Standing) == null) return;
        bool left = id is StoryConst.SELF_ID or StoryConst.SELF_PET_ID;
        window.ShowSpeaker(left, NameOfSpeaker(), words ?? "");
        sprEmotion = left ? window.LeftEmotionSprite : window.RightEmotionSprite;
        sprEmotion.Owner.GetOrAdd<MovingFace>().Show("bq" + key);
    }

    string NameOfSpeaker() => StoryMode.Instance.GetCreateAction(id) switch
    {
        null => MeVo.instance.Name,
        { IsMonster: true } => speaker?.MonsterVo?.SysMonsterVO?.name,
        var person => BaseDataMgr.instance.GetNpcVoById(person.SysRoleId)?.name,
    } ?? "";

    public override void Finish()
    {
        base.Finish();
        AfterPlayed();
    }

    public override void AfterPlayed()
    {
        // Once: by a late end the next line may stand there.
        if (sprEmotion.Alive()) sprEmotion.Owner.Active = window!.TalkWindow.Active = false;
        sprEmotion = null;
    }

    public override void skip()
    {
        base.skip();
        AfterPlayed();
    }
}

/// <summary>A bubble over anybody of the cast, which may begin with a face ("/012") and name the player.</summary>
public sealed class TalkHeadAction : LastingAction
{
    const int FaceCode = 4, FaceSize = 14;
    const float AskAgain = 0.3f;
    /// <summary>A model that has not come by then is not waited for.</summary>
    const int MostTries = 10;

    public string? npcId, emoji;
    public string words = "";
    public float delay;
    SceneObject? headMsg;
    int tries;
    bool left;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (npcId, words, delay) = (Text(node, "a1"), Words(node, "a2") ?? "", Number<float>(node, "a3"));
        if (words is ['/', _, _, _, ..] && ChatMode.Instance.emoDic.ContainsKey(words[1..FaceCode]))
            (emoji, words) = ("bq" + words[1..FaceCode], words[FaceCode..]);
        words = StoryConst.ConvertTalkString(words, "");
    }

    ActionDisplay? Speaker => npcId == StoryConst.SELF_PET_ID ? null : GetCast(npcId)
        ?? (StoryMode.Instance.GetCreateAction(npcId) is { IsMonster: false } found
            ? AppMap.Instance.GetNpcDisplay(found.monsterId) : null);

    public override void Run()
    {
        var actor = left ? null : Speaker;
        if (actor is { BoxCollider: null } && tries++ < MostTries)
        {
            After(AskAgain, Run);
            return;
        }
        if ((headMsg = actor?.OpenBubble()) == null || actor!.SpeakLabel is not { } label)
        {
            Finish();
            return;
        }
        // As a dialogue, for the name has its colour.
        label.markup = true;
        ChatView.ShowEmotion(label, words, true, FaceSize, true);
        actor.FitBubble();
        if (emoji != null && headMsg.Find("emoji")?.Get<UISprite>() is { } face && actor.speakBg is { } ground)
        {
            (face.Enabled, face.depth) = (true, ground.depth + 1);
            face.Owner.LocalPosition = ground.Owner.LocalPosition + new Vector3(-ground.width / 2f - 8, ground.height / 2f, 0);
            face.Owner.GetOrAdd<MovingFace>().Show(emoji);
        }
        if (delay > 0) After(delay, Finish);
    }

    public override void AfterPlayed()
    {
        left = true;
        if (headMsg.Alive()) headMsg.Destroy();
    }

    public override void skip()
    {
        base.skip();
        AfterPlayed();
    }

    public override void Clear()
    {
        Finish();
        AfterPlayed();
    }
}

/// <summary>Words in a box of the story window. While that is closed they only take their time.</summary>
public abstract class CaptionAction : LastingAction
{
    const float UsualTime = 2;
    const int FaceSize = 28;

    public string? text;
    public float duration;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        text = Words(node, "text");
        duration = Number<float>(node, "duration") is > 0 and var given ? given : UsualTime;
    }

    protected void Show(SceneObject? box, UILabel? label)
    {
        After(duration, Finish);
        if (box == null || label == null) return;
        label.markup = true;
        ChatView.ShowEmotion(label, text ?? "", true, FaceSize, true);
        StoryView.FadeIn(box);
    }

    public override void skip()
    {
        base.skip();
        AfterPlayed();
    }
}

/// <summary>The teller speaks; a click moves on.</summary>
public sealed class AsideAction : CaptionAction
{
    SceneObject? asideWindow;
    UILabel? labAsideText;

    public override bool MannualSwitch => true;
    public override bool CanMannualSwitch => true;

    public override void Run() => Show(asideWindow = StoryView.Standing?.AsideWindow, labAsideText = StoryView.Standing?.AsideText);

    public override void AfterPlayed()
    {
        if (labAsideText.Alive()) asideWindow!.Active = false;
    }
}

public sealed class SubtitleAction : CaptionAction
{
    SceneObject? subtitleWindow;
    UILabel? subtitleText;

    public override void Run() =>
        Show(subtitleWindow = StoryView.Standing?.SubtitleWindow, subtitleText = StoryView.Standing?.SubtitleText);

    public override void AfterPlayed()
    {
        if (subtitleText.Alive()) subtitleWindow!.Active = false;
    }
}

/// <summary>A large bubble with a head, at a point of the scene. It stays until its time is over or "hideui" names it.</summary>
public sealed class ShowUIAction : BaseAction
{
    /// <summary>The end of the story takes them away.</summary>
    [OutlivesLogout]
    static readonly Dictionary<string, SceneObject> objDic = [];

    public string? createId, words, uiBg, headIcon;
    public float tx, ty, time;
    /// <summary>-1 turns it to the other side.</summary>
    public int scale;

    public override void ParseNode(XElement node)
    {
        (createId, words, uiBg, headIcon) = (Text(node, "a1"), Words(node, "a2"), Text(node, "a3") ?? "panel_chat", Text(node, "a5"));
        (tx, ty) = Pair<float>(Text(node, "a4"));
        (scale, time) = (Number<int>(node, "a6") is not 0 and var given ? given : 1, Number<float>(node, "a7"));
    }

    public override void Run()
    {
        var me = MeVo.instance;
        var bubble = string.IsNullOrEmpty(headIcon)
            ? HudView.Instance?.ShowSceneTalkUI(words ?? "", uiBg, scale, headIcon, me.job, me.sex, (byte)me.ChangeJobLevel)
            : HudView.Instance?.ShowSceneTalkUI(words ?? "", uiBg, scale, headIcon, 0, 0, 0);
        string key = createId ?? "";
        ClearUI(key);
        if (bubble == null) return;
        objDic[key] = bubble;
        if (SceneCamera is { } camera) bubble.Position = camera.TransPosSceneToUI(Corner(tx, ty)) with { Z = bubble.Position.Z };
        if (time != 0) Platform.Timers.After(time, () => ClearUI(key), bubble.Scope);
    }

    /// <summary>Without an id: all of them.</summary>
    public static void ClearUI(string? id)
    {
        foreach (string key in id == null ? [.. objDic.Keys] : new[] { id })
            if (objDic.Remove(key, out var bubble) && bubble.Alive()) bubble.Destroy();
    }
}

public sealed class HideUIAction : BaseAction
{
    public string? createId;

    public override void ParseNode(XElement node) => createId = Text(node, "a1");
    public override void Run() => ShowUIAction.ClearUI(createId);

    /// <summary>What was shown before the player skipped the rest would stand there for good.</summary>
    public override void skip()
    {
        base.skip();
        Run();
    }
}

/*
 * Shows and plays what surrounds the actors: black bars, effects, screen fades, pictures, windows
 * and sounds. Run hands the work to a manager or a view, and actions that the story waits for
 * finish through a callback or a timer, or at once when there is nothing to wait for. Several
 * override skip or Clear, because an effect, a covered screen or an open window would otherwise
 * remain. Window actions find each other through their shared id, and story sounds are kept in a
 * static list until StopAllCGAudio is called.
 */
using System.Reflection;
using System.Xml.Linq;
using Realm.Engine.Motion;
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>The black bars come: from here to "cgend" the player may skip.</summary>
public sealed class BlackSideAction : BaseAction
{
    public float fadeInTime, fadeOutTime;

    public override void ParseNode(XElement node) => (fadeInTime, fadeOutTime) = (Number<float>(node, "a1"), Number<float>(node, "a2"));
    public override void Run() => BlackSlideStoryView.Instance.Show(fadeInTime, fadeOutTime);
}

/// <summary>
/// Ends the stretch that BlackSideAction began; both work on the one BlackSlideStoryView.
/// </summary>
public sealed class CGEndAction : BaseAction
{
    public override void Run() => BlackSlideStoryView.Instance.Hide();
}

/// <summary>An effect at a point of the scene. The story goes on when it is there.</summary>
public class EffectAction : LastingAction
{
    /// <summary>
    /// How far, in units of the world, an effect is drawn from its point towards the camera.
    /// </summary>
    const float BeforeActors = 3;

    public string effectId = "";
    public float startX, startY, time;
    public byte layer;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (effectId, time, layer) = (Text(node, "a1") ?? "", Number<float>(node, "a3"), Number<byte>(node, "a4"));
        // The point is given in tiles and scaled to the world without moving to the middle of a
        // tile, so fractions are kept.
        var (x, y) = Pair<float>(Text(node, "a2"));
        (startX, startY) = (x * TileConstant.TILE_SIZE, y * TileConstant.TILE_SIZE);
    }

    public override void Run()
    {
        // An invalid id would bring no callback to wait for, so the action finishes here.
        if (!UrlUtils.isIdValid(effectId)) Finish();
        else EffectMgr.Instance.CreateStorySceneEffect(effectId, new(startX, startY, 0), null, CreatedCallback);
        if (time > 0) After(time, Remove);
    }

    public void CreatedCallback(SceneObject? effect)
    {
        // Finishes even if no effect came or it is already gone, so a failed load does not hold
        // the story up.
        Finish();
        if (effect.Alive()) effect.Position -= MyCamera.MainCameraForward * BeforeActors;
    }

    public void Remove()
    {
        // One that is taken away before it came never says that it is there.
        Finish();
        // Effects are removed by the address made from their id, not by the object that was
        // created.
        EffectMgr.Instance.RemoveEffect(UrlUtils.GetStorySceneEffectUrl(effectId));
    }
}

/// <summary>An effect where an actor stands. Its time counts frames, its delay seconds, its offsets units of the world.</summary>
public sealed class EffectOnAction : EffectAction
{
    public string? targetId;
    public float delay, offsetx, offsety, offsetz;

    /// <summary>
    /// Does not call the base, whose attributes have other names here. The start point is left to
    /// Show, because the actor may move until then.
    /// </summary>
    public override void ParseNode(XElement node)
    {
        (effectId, targetId) = (Text(node, "key") ?? "", Text(node, "targetId"));
        (time, delay) = (Number<float>(node, "time") / Clocks.FramesPerSecond, Number<float>(node, "delay"));
        (offsetx, offsety, offsetz) = (Number<float>(node, "offsetx"), Number<float>(node, "offsety"), Number<float>(node, "offsetz"));
    }

    public override void Run()
    {
        if (delay > 0) After(delay, Show);
        else Show();
    }

    void Show()
    {
        // A skip may fall within the delay, and the effect must not appear after it. The id is
        // tried among the displays first and then through GetCast.
        if (isSkiped || (GetDisplay(targetId) ?? GetCast(targetId)) is not { Position: var at })
        {
            Finish();
            return;
        }
        (startX, startY) = (at.X + offsetx, at.Y + offsety + offsetz);
        base.Run();
    }
}

/// <summary>Lets the whole screen go black or white, and come back.</summary>
public sealed class FullEffectAction : LastingAction
{
    public string? key;
    public float duration, fadeInTime, fadeOutTime, fadeInAlpha, fadeOutAlpha;
    UISprite? sprFullEffect;

    /// <summary>
    /// Any other key gives an empty name.
    /// </summary>
    public string effectSpriteName => key switch { "black" => "black", "white" => "baise", _ => "" };

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (key, duration) = (Text(node, "key"), Number<float>(node, "duration"));
        (fadeInTime, fadeOutTime) = (Number<float>(node, "fadeIn"), Number<float>(node, "fadeOut"));
        (fadeInAlpha, fadeOutAlpha) = (Number<float>(node, "fadeInTo"), Number<float>(node, "fadeOutTo"));
    }

    public override void Run()
    {
        // Without a standing view or its sprite the timers below still run, so the story keeps the
        // same length with nothing to see.
        if ((sprFullEffect = StoryView.Standing?.FullEffectSprite) != null)
        {
            sprFullEffect.spriteName = effectSpriteName;
            // Both names show the one plain sprite.
            sprFullEffect.color = Layouts.Color(key == "black" ? "black" : "white");
            sprFullEffect.Owner.Active = true;
        }
        FadeInAlpha();
        // With a fade-in of 0.5, a duration of 2 and a fade-out of 1, the way back starts at 2.5
        // seconds and the action finishes at 3.5.
        After(fadeInTime + duration, FadeOutAlpha);
    }

    public void FadeInAlpha() => ChangeFullEffectAlpha(fadeInTime, 0, fadeInAlpha);

    public void FadeOutAlpha()
    {
        // Starts from the value at which the fade-in ended, so the picture does not jump.
        ChangeFullEffectAlpha(fadeOutTime, fadeInAlpha, fadeOutAlpha);
        After(fadeOutTime, Finish);
    }

    public void ChangeFullEffectAlpha(float time, float fromAlpha, float toAlpha)
    {
        // The sprite may have gone with its view, or been let go by AfterPlayed while a timer was
        // still running.
        if (!sprFullEffect.Alive()) return;
        // The tween is given just its goal, so the start has to be set before it begins.
        sprFullEffect.alpha = fromAlpha;
        TweenAlpha.Begin(sprFullEffect.Owner, time, toAlpha).method = Ease.QuintInOut;
    }

    public override void AfterPlayed()
    {
        if (sprFullEffect.Alive()) sprFullEffect.Owner.Active = false;
        // Letting go of the sprite keeps a fade-out that is still pending after a skip from
        // touching it.
        sprFullEffect = null;
    }

    public override void skip()
    {
        base.skip();
        AfterPlayed();
    }
}

/// <summary>An effect before the camera, over the scene and under the bars.</summary>
public sealed class MovieAction : BaseAction
{
    public string key = "";
    /// <summary>
    /// True while an effect is awaited or shown. It holds the story and tells Clear whether there
    /// is something to remove.
    /// </summary>
    bool plays;

    public override bool CanInterrupt => block || !plays;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        key = Text(node, "key") ?? "";
    }

    public override void Run()
    {
        EffectMgr.Instance.CreateStoryMovieEffect(key, EffectCameraMgr.Instance.CameraPosition, Clear, made => plays = made != null);
        // A valid key counts as playing while the effect still loads, so the story waits for it.
        // If nothing could be made, the callback takes that back.
        plays = UrlUtils.isIdValid(key);
    }

    public override void skip()
    {
        base.skip();
        Clear();
    }

    /// <summary>No copy is kept: it is large, and shown once.</summary>
    public override void Clear()
    {
        if (plays) EffectMgr.Instance.RemoveEffect(UrlUtils.GetStoryMovieEffectUrl(key));
        // Makes a second call do nothing, since Clear is both the effect's callback and the answer
        // to a skip.
        plays = false;
    }
}

public sealed class ShowPicAction : LastingAction
{
    const float UsualFade = 0.5f;

    public string picUrl = "", text = "";
    public float time, duration;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (picUrl, time, text) = ("UI/Story/texture/" + Text(node, "a1"), Number<float>(node, "a2"), Words(node, "a3") ?? "");
        // A missing or empty a4 means the usual half second, while a written 0 stays 0.
        duration = Text(node, "a4") is { Length: > 0 } given ? Number<float>(given) : UsualFade;
    }

    /// <summary>
    /// The view calls Finish, and until then the action is not finished.
    /// </summary>
    public override void Run() => FadeView.Instance.OpenView(picUrl, time, text, Finish, duration);
}

/// <summary>Opens a window by the name of its class; a later action with the same id closes it.</summary>
public sealed class UIAction : CreateAction
{
    public string? path;
    public bool visible;
    public IView? view;

    /// <summary>
    /// Reads none of the actor's fields. The base class serves to register the id, under which a
    /// later action finds this one.
    /// </summary>
    public override void ParseNode(XElement node) => (createId, path, visible) = (Text(node, "a1"), Text(node, "a2"), Flag(node, "a3"));

    public override void Run()
    {
        // The view is taken over from the action that holds the id, so the closing element needs
        // no path.
        if (StoryMode.Instance.GetCreateAction(createId) is UIAction first) view = first.view;
        // The name is what follows the last dot: "Some.Space.StoryPetView" gives "StoryPetView",
        // and a path without a dot is used whole. If no window has that name, or the path is
        // missing, nothing opens.
        if (visible) (view ??= Window(path?[(path.LastIndexOf('.') + 1)..]))?.OpenView();
        else if (view is { IsOpened: true }) view.CloseView();
    }

    /// <summary>Scripts name the class with a namespace of their own. Nothing but a window is made.</summary>
    static IView? Window(string? name) =>
        Array.Find(typeof(UIAction).Assembly.GetTypes(), type => type.Name == name && type.IsAssignableTo(typeof(IView)))?
            .GetProperty(nameof(StoryPetView.Instance),
                BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.GetValue(null) as IView;

    /// <summary>A window that nobody can close must not outlive the scene that was skipped or given up.</summary>
    public override void skip()
    {
        base.skip();
        // A skipped action that closes still does its work, whereas one that opens is left out.
        if (!visible) Run();
    }

    public override void Clear()
    {
        // Replaces the base's removal of an actor. Opener and closer may hold the same view, so it
        // is closed only while it is open.
        if (view is { IsOpened: true }) view.CloseView();
    }
}

public sealed class PlayAudioAction : LastingAction
{
    const byte SceneSound = 1, SkillSound = 2, WindowSound = 3, StorySound = 4, StoryMusic = 5;

    /// <summary>The sounds of stories that were begun. The end of the story stops them.</summary>
    [OutlivesLogout]
    static readonly List<string> sounds = [];

    public string name = "";
    public byte type;
    public float time;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (type, name, time) = (Number<byte>(node, "a1"), Text(node, "a2") ?? "", Number<float>(node, "a3"));
    }

    public override void Run()
    {
        // A number that is not listed plays nothing, and the action still finishes.
        switch (type)
        {
            case SceneSound: SoundMgr.Instance.PlaySceneAudio(name, true); break;
            case SkillSound: SoundMgr.Instance.PlaySkillAudio(name); break;
            case WindowSound: SoundMgr.Instance.PlayUIAudio(name); break;
            case StorySound or StoryMusic:
                SoundMgr.Instance.PlayCGAudio(name, useSceneMusic: type == StoryMusic);
                // Story sounds and music are noted by name, so that StopAllCGAudio can reach them
                // later.
                sounds.Add(name);
                // The time cuts off a story sound. For music it is not used, and with 0 the sound
                // is left to run.
                if (type == StorySound && time > 0) After(time, () => SoundMgr.Instance.Stop(name));
                break;
        }
        // The story does not wait for the sound to end.
        Finish();
    }

    public static void StopAllCGAudio()
    {
        // A name that was played twice is stopped twice. The list is emptied afterwards, so the
        // next call starts afresh.
        foreach (string sound in sounds) SoundMgr.Instance.Stop(sound);
        sounds.Clear();
    }
}

public sealed class SceneAudioAction : BaseAction
{
    const int Music = 1, StorySounds = 2;

    public int value, type;

    public override void ParseNode(XElement node) => (value, type) = (Number<byte>(node, "a1"), Number<byte>(node, "a2"));

    /// <summary>
    /// Type 2 stops the story sounds whatever the value is. Type 1 opens the scene volume for any
    /// value but 0 and closes it for 0; other types do nothing.
    /// </summary>
    public override void Run()
    {
        if (type == StorySounds) PlayAudioAction.StopAllCGAudio();
        else if (type == Music && value != 0) SystemSettingMode.Instance.OpenSceneVolumn();
        else if (type == Music) SystemSettingMode.Instance.CloseSceneVolumn();
    }
}

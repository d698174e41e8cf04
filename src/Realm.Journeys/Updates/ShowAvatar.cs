/*
 * Sends a picture to the store as the player's avatar and loads it back into two widgets. The
 * upload is run once through Lua and once directly, and the direct one reports back through a
 * callback. The local file is then deleted, the widgets are filled by the player's id, and their
 * textures are compared in size and released at the end.
 */
using Realm.Game.App.Scripts;
using Realm.Game.Login.Avatars;

namespace Realm.Journeys.Updates;

/// <summary>A script uploads an avatar, and two widgets show it, each in its own size.</summary>
public sealed class ShowAvatar : UpdateJourney
{
    protected override string Channel => SDKType.Default;

    protected override void Play()
    {
        EnterNew("Tilda");
        string id = $"{Me.Id}", file = RoleMode.GetAvatarImageFilePath(id);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // File.Copy without leave to overwrite throws if the file exists, so this counts on a new
        // player without an avatar.
        File.Copy(Path.Combine(Platform.Folders.Install, "loading2.png"), file);
        // The empty text means that no answer has come yet. Null is left free for the callback, so
        // an answer of null ends the wait and then fails the check of the length.
        string? tag = "";
        MyXLua.luaenv!.Run($"class 'AliyunHelper'.Instance:Init() class 'AliyunHelper'.Instance:AsyncPutObject('{file}', nil)", "journey");
        AliyunHelper.Instance.AsyncPutObject(file, got => tag = got);
        Until(() => tag != "", "the store has answered");
        Require(tag is { Length: > 8 }, "the store has taken the picture");
        // Deleted after the answer, as the upload needs the file until then; from here on the
        // widgets cannot take the picture from this path.
        File.Delete(file);

        UITexture[] widgets = [Widget(96, -80), Widget(180, 80)];
        foreach (var widget in widgets) AliyunDownImageHelper.LoadImage(id, widget);
        Until(() => widgets.All(widget => widget.mainTexture != null), "both show the picture");
        Require(widgets[0].mainTexture!.Width < widgets[1].mainTexture!.Width, "each has a size that suits it");
        Picture("an avatar in two sizes");
        foreach (var widget in widgets) widget.Owner.Destroy();
        // There is no wait before this check, so destroying the last widget has to empty the cache
        // at once.
        Require(AliyunDownImageHelper.cachedAssets.Count == 0, "nobody shows it any more, and it is kept");
    }

    /// <summary>
    /// Hangs the widget under TopUI, or under the root if that is missing, on the root's layer and
    /// at a high depth so that windows do not cover it.
    /// </summary>
    static UITexture Widget(int size, float x)
    {
        var widget = new SceneObject("avatar", ViewTree.go.Find("TopUI") ?? ViewTree.go) { LocalPosition = new(x, 120, 0) }.Add<UITexture>();
        widget.Owner.SetLayer(ViewTree.go.Layer);
        (widget.width, widget.height, widget.depth) = (size, size, 5000);
        return widget;
    }
}

namespace Realm.Game.Modules.Chat;

/// <summary>Shows the pictures of an emotion, one after the other, in the sprite of its object.</summary>
public sealed class MovingFace : Component
{
    const int FramesAPicture = 8;

    [OwnState] string[] names = [];
    [OwnState] int frames;

    /// <param name="namePrefix">Such as "bq001".</param>
    public void Show(string namePrefix)
    {
        int pictures = Math.Max(1, ChatMode.Instance.emotionFrameDic.GetValueOrDefault(namePrefix));
        (names, frames) = ([.. Enumerable.Range(1, pictures).Select(number => $"{namePrefix} ({number})")], 0);
        Get<UISprite>()?.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.Chat);
        Owner.Active = true;
        Step();
    }

    protected override void Step()
    {
        if (names.Length == 0) return;
        Get<UISprite>()?.spriteName = names[frames / FramesAPicture];
        frames = (frames + 1) % (names.Length * FramesAPicture);
    }
}

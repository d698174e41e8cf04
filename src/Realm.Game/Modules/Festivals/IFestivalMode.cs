namespace Realm.Game.Modules.Festivals;

/// <summary>Knows a great event whose parts run each for a time of their own.</summary>
public interface IFestivalMode : IMode
{
    /// <summary>Whether nothing of it runs.</summary>
    bool IsOutTime();

    /// <param name="pId">The function of the part.</param>
    bool IsOutTime(uint pId);

    /// <summary>Whether something waits there.</summary>
    bool ShowTip(uint pId);
}

namespace Realm.Game.Modules.Daily;

/// <summary>Pages of the window of daily activities.</summary>
public enum ExperienceViewType { RCHD, QUICKSWEEP, STRONGER, COPY }

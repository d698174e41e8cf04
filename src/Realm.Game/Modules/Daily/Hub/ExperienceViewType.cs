namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The sections of the hub: activities, missed rewards, advice, dungeons.</summary>
public enum ExperienceViewType { RCHD, QUICKSWEEP, STRONGER, COPY }

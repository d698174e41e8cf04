/*
 * Tells two chat views apart, mainView being the default value.
 */
namespace Realm.Game.Modules.Chat;

public enum ChatSmallViewType { mainView, guildWar }

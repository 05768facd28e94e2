namespace SkilletStorm;

/// <summary>What a link opens.</summary>
public enum DEEP_LINK_ACTION { NONE, EVENT_CT, EVENT_VXK, EVENT_WORLD_TOUR, EVENT_TEAM_QUEST, EVENT_BOOK, GIFT_CODE }

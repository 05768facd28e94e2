/*
 * Gathers the addresses of the server's calls as constant text, each a group and a call with one
 * slash between them and none at either end. APIAttempt takes a path from the request's protocol,
 * may swap it through GameUtils.GetAPIUrlForAB, and lets APIExtensions.UrlOf set it behind the
 * base address; SendGetAPI hands its path straight to UrlOf. For posted requests the same path
 * also goes to APITracking, so the text is both address and label there. Nothing on the way checks
 * or escapes it, and the compiler cannot notice a mistyped one.
 */
namespace SkilletStorm;

/// <summary>All that the server can be asked, by group.</summary>
public static class APIPath
{
    /// <summary>
    /// With the default base, which ends in "/api", UrlOf turns this into
    /// ".../api/apix/check_all_event_time_next". It puts its own slash between base and path, so a
    /// slash in front here would give two in a row.
    /// </summary>
    public const string APIX_CHECK_ALL_EVENT_TIME_NEXT = "apix/check_all_event_time_next";
    public const string APIX_EVENT_TIME_GET_ALL = "apix/event_time_get_all";
    public const string APIX_HIGHSCORE_LEVEL_ADD = "apix/highscore_level_add";
    /// <summary>
    /// Differs from the path above only in its ending. Nothing in the sending adds such an ending,
    /// so the choice between one and many is made by the constant alone.
    /// </summary>
    public const string APIX_HIGHSCORE_LEVEL_ADD_MULTI = "apix/highscore_level_add_multi";
    /// <summary>
    /// Whose scores are meant is part of the path: friend, global, me and team are four addresses,
    /// not one address with a field.
    /// </summary>
    public const string APIX_HIGHSCORE_LEVEL_GET_FRIEND = "apix/highscore_level_get_friend";
    public const string APIX_HIGHSCORE_LEVEL_GET_GLOBAL = "apix/highscore_level_get_global";
    public const string APIX_HIGHSCORE_LEVEL_GET_ME = "apix/highscore_level_get_me";
    public const string APIX_HIGHSCORE_LEVEL_GET_TEAM = "apix/highscore_level_get_team";
    public const string APIX_SEND_EMAIL_USER = "apix/send_email_user";
    /// <summary>
    /// The team group has a call with the same last part, TEAM_TEAM_CHAT_SEND_MESSAGE_SYSTEM. The
    /// group in front makes them two addresses, so swapping the constants changes what is asked.
    /// The same holds for the system gift below.
    /// </summary>
    public const string APIX_TEAM_CHAT_SEND_MESSAGE_SYSTEM = "apix/team_chat_send_message_system";
    public const string APIX_TEAM_CLAIM_SYSTEM_GIFT = "apix/team_claim_system_gift";
    public const string APIX_USER_REF_CLAIM = "apix/user_ref_claim";
    public const string APIX_USER_REF_GET = "apix/user_ref_get";
    public const string APIX_USER_SEGMENTS = "apix/user_segments";
    /// <summary>
    /// World tour calls stand in two groups, here and under event-world-tour. The sync is
    /// "apix/world_tour_data_sync" here and "event-world-tour/event_data_sync" there, so check the
    /// group before using either.
    /// </summary>
    public const string APIX_WORLD_TOUR_DATA_GET_INFO = "apix/world_tour_data_get_info";
    public const string APIX_WORLD_TOUR_DATA_SYNC = "apix/world_tour_data_sync";
    public const string APIX_WORLD_TOUR_GET_ALL = "apix/world_tour_get_all";
    public const string APIX_WORLD_TOUR_GET_REWARD = "apix/world_tour_get_reward";

    /// <summary>
    /// The group is written with a hyphen and its calls with underscores, while the constant's name
    /// has underscores for both. The path can therefore not be worked out from the name.
    /// </summary>
    public const string CHAMPION_TOURNAMENT_EVENT_ADD_MULTI = "champion-tournament/event_add_multi";
    public const string CHAMPION_TOURNAMENT_EVENT_ADD_SCORE = "champion-tournament/event_add_score";
    public const string CHAMPION_TOURNAMENT_EVENT_CLAIM_REWARD_EVENT = "champion-tournament/event_claim_reward_event";
    /// <summary>
    /// The path has no place to fill in an id. A posted request carries such values in its data
    /// list, and the address stays the same for every event.
    /// </summary>
    public const string CHAMPION_TOURNAMENT_EVENT_GET_CONFIG_BY_EVENT_ID = "champion-tournament/event_get_config_by_event_id";
    public const string CHAMPION_TOURNAMENT_EVENT_GET_CURRENT = "champion-tournament/event_get_current";
    public const string CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD = "champion-tournament/event_get_leaderboard";
    /// <summary>
    /// Begins with the whole of the path before it. Code that sorts or filters by path has to
    /// compare the full text, since a test for the beginning
    /// "champion-tournament/event_get_leaderboard" matches both.
    /// </summary>
    public const string CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD_ME = "champion-tournament/event_get_leaderboard_me";
    public const string CHAMPION_TOURNAMENT_EVENT_GET_REWARD_CONFIG = "champion-tournament/event_get_reward_config";
    public const string CHAMPION_TOURNAMENT_EVENT_GET_REWARD_EVENTS = "champion-tournament/event_get_reward_events";
    public const string CHAMPION_TOURNAMENT_EVENT_SET_GET_USER_REST = "champion-tournament/event_set_get_user_rest";
    public const string CHAMPION_TOURNAMENT_SET_CLAIM_UNLOCK = "champion-tournament/set_claim_unlock";
    public const string CHAMPION_TOURNAMENT_USER_GET_JOIN = "champion-tournament/user_get_join";
    public const string CHAMPION_TOURNAMENT_USER_JOIN_EVENT = "champion-tournament/user_join_event";

    /// <summary>
    /// Has a group of its own, apart from the apix and team groups that hold the calls for sending
    /// system messages.
    /// </summary>
    public const string CHAT_TEAM_GET_CURRENT_MESSAGE_SYNC = "chat/team_get_current_message_sync";

    /// <summary>
    /// The group is passed on letter by letter like any other; the client reads no meaning from it.
    /// </summary>
    public const string ZAZIZOD_ODID_COUNTRY = "zazizod-odid/country";
    public const string ZAZIZOD_ODID_UTC = "zazizod-odid/utc";

    /// <summary>
    /// Nothing in this list ties calls together or gives them an order. APIHandler runs each
    /// request on its own, so a caller that needs the check before the success call has to send the
    /// second from the answer to the first.
    /// </summary>
    public const string EMAIL_USER_EMAIL_GIFT_CODE_CLAIM_CHECK = "email-user/email_gift_code_claim_check";
    public const string EMAIL_USER_EMAIL_GIFT_CODE_CLAIM_SUCCESS = "email-user/email_gift_code_claim_success";
    /// <summary>
    /// The "_v2" is plain text in the path, and no version is agreed on with the server. Whoever
    /// uses the constant without it keeps asking the older address, unless GetAPIUrlForAB gives
    /// APIAttempt another path.
    /// </summary>
    public const string EMAIL_USER_EMAIL_GIFT_CODE_CLAIM_SUCCESS_V2 = "email-user/email_gift_code_claim_success_v2";
    public const string EMAIL_USER_EMAIL_GIFT_CODE_SEND_EMAIL = "email-user/email_gift_code_send_email";
    public const string EMAIL_USER_EMAIL_GIFT_CODE_SEND_EMAIL_V2 = "email-user/email_gift_code_send_email_v2";
    public const string EMAIL_USER_EMAIL_UNICORN = "email-user/email_unicorn";
    public const string EMAIL_USER_EMAIL_USER_CHECK_HAS_MAIL = "email-user/email_user_check_has_mail";
    /// <summary>
    /// A variant like those ending in "_v2", only with another ending. The claim, get and read
    /// calls below come in the same pairs, so look at all of them when moving from one form to the
    /// other.
    /// </summary>
    public const string EMAIL_USER_EMAIL_USER_CHECK_HAS_MAIL_NEW = "email-user/email_user_check_has_mail_new";
    public const string EMAIL_USER_EMAIL_USER_CLAIM_FORCE_SET = "email-user/email_user_claim_force_set";
    public const string EMAIL_USER_EMAIL_USER_CLAIM_FORCE_SET_SUCCESS = "email-user/email_user_claim_force_set_success";
    public const string EMAIL_USER_EMAIL_USER_CLAIM_GIFT = "email-user/email_user_claim_gift";
    public const string EMAIL_USER_EMAIL_USER_CLAIM_GIFT_NEW = "email-user/email_user_claim_gift_new";
    public const string EMAIL_USER_EMAIL_USER_GET = "email-user/email_user_get";
    public const string EMAIL_USER_EMAIL_USER_GET_NEW = "email-user/email_user_get_new";
    public const string EMAIL_USER_EMAIL_USER_READ = "email-user/email_user_read";
    public const string EMAIL_USER_EMAIL_USER_READ_NEW = "email-user/email_user_read_new";

    /// <summary>
    /// The group is "event-ct" and each call in it repeats this as "event_ct_", which is why the
    /// name has EVENT_CT twice. Both halves belong to the address.
    /// </summary>
    public const string EVENT_CT_EVENT_CT_ADD_MULTI = "event-ct/event_ct_add_multi";
    public const string EVENT_CT_EVENT_CT_CLAIM_REWARD_EVENT = "event-ct/event_ct_claim_reward_event";
    public const string EVENT_CT_EVENT_CT_GET_CURRENT = "event-ct/event_ct_get_current";
    public const string EVENT_CT_EVENT_CT_GET_EVENT_INFO = "event-ct/event_ct_get_event_info";
    public const string EVENT_CT_EVENT_CT_GET_LEADERBOARD = "event-ct/event_ct_get_leaderboard";
    /// <summary>
    /// Singular here and plural in the next path: "champion_me" is not "champions" with an ending
    /// added, so neither can be built from the other.
    /// </summary>
    public const string EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPION_ME = "event-ct/event_ct_get_leaderboard_champion_me";
    public const string EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPIONS = "event-ct/event_ct_get_leaderboard_champions";
    public const string EVENT_CT_EVENT_CT_GET_REWARD = "event-ct/event_ct_get_reward";
    public const string EVENT_CT_EVENT_CT_GET_REWARD_CONFIG = "event-ct/event_ct_get_reward_config";
    public const string EVENT_CT_EVENT_CT_GET_REWARD_EVENTS = "event-ct/event_ct_get_reward_events";
    public const string EVENT_CT_EVENT_CT_SET_CLAIM_UNLOCK = "event-ct/event_ct_set_claim_unlock";
    public const string EVENT_CT_EVENT_CT_SET_GET_USER_REST = "event-ct/event_ct_set_get_user_rest";

    public const string EVENT_VXK_EVENT_GET_EVENT_THIS_WEEK = "event-vxk/event_get_event_this_week";
    public const string EVENT_VXK_EVENT_GET_REWARD = "event-vxk/event_get_reward";
    /// <summary>
    /// Both the kind of score and the circle are chosen by the path. Total scores exist for global
    /// and team, best scores only for global, and each of these three has a "_lite" twin.
    /// </summary>
    public const string EVENT_VXK_EVENT_RANK_GET_GLOBAL_BEST_SCORE = "event-vxk/event_rank_get_global_best_score";
    public const string EVENT_VXK_EVENT_RANK_GET_GLOBAL_BEST_SCORE_LITE = "event-vxk/event_rank_get_global_best_score_lite";
    public const string EVENT_VXK_EVENT_RANK_GET_GLOBAL_TOTAL_SCORE = "event-vxk/event_rank_get_global_total_score";
    public const string EVENT_VXK_EVENT_RANK_GET_GLOBAL_TOTAL_SCORE_LITE = "event-vxk/event_rank_get_global_total_score_lite";
    public const string EVENT_VXK_EVENT_RANK_GET_ME = "event-vxk/event_rank_get_me";
    public const string EVENT_VXK_EVENT_RANK_GET_TEAM_TOTAL_SCORE = "event-vxk/event_rank_get_team_total_score";
    public const string EVENT_VXK_EVENT_RANK_GET_TEAM_TOTAL_SCORE_LITE = "event-vxk/event_rank_get_team_total_score_lite";
    /// <summary>
    /// Sent through APIHandler.SendPost, a request goes out up to three times with the same data,
    /// and a try without an answer may still have arrived. The server can therefore get the same
    /// score more than once.
    /// </summary>
    public const string EVENT_VXK_EVENT_USER_SEND_SCORE = "event-vxk/event_user_send_score";
    public const string EVENT_VXK_EVENT_USER_SEND_SCORE_MULTI = "event-vxk/event_user_send_score_multi";

    /// <summary>
    /// This is an address that the client asks like the others, not something that the server calls
    /// on the client.
    /// </summary>
    public const string EVENT_POPUP_EVENT_POPUP_CALLBACK = "event-popup/event_popup_callback";
    public const string EVENT_POPUP_EVENT_POPUP_CLAIM = "event-popup/event_popup_claim";
    public const string EVENT_POPUP_EVENT_POPUP_GET = "event-popup/event_popup_get";

    public const string EVENT_TEAM_QUEST_TEAM_QUEST_ADD_MULTI = "event-team-quest/team_quest_add_multi";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_ADD_MULTI_V2 = "event-team-quest/team_quest_add_multi_v2";
    /// <summary>
    /// Has the very same text as the next constant. Both ask one address, APITracking cannot tell
    /// them apart by path, and they cannot both be case labels in one switch. Whoever changes one
    /// has to decide about the other as well.
    /// </summary>
    public const string EVENT_TEAM_QUEST_SET_CLAIM_INDEX = "event-team-quest/set_reward_claim_mile_stone";
    public const string TEAM_TREASURE_SET_CLAIM_INDEX_MILESTONE = "event-team-quest/set_reward_claim_mile_stone";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_CLAIM_REWARD_EVENT = "event-team-quest/team_quest_claim_reward_event";
    /// <summary>
    /// Adds "_by_player" to the path above, so the shorter one is also the beginning of this one.
    /// </summary>
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_CLAIM_REWARD_EVENT_BY_PLAYER = "event-team-quest/team_quest_claim_reward_event_by_player";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_CURRENT = "event-team-quest/team_quest_get_current";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_EVENT_INFO = "event-team-quest/team_quest_get_event_info";
    /// <summary>
    /// The path says more than the name: "team_quest_user_set_completed_event". Search for the
    /// text, not for the name, when following this call in logs.
    /// </summary>
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_SET_COMPLETE = "event-team-quest/team_quest_user_set_completed_event";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD = "event-team-quest/team_quest_get_leaderboard";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_MEMBER = "event-team-quest/team_quest_get_leaderboard_member";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM = "event-team-quest/team_quest_get_leaderboard_top_team";
    /// <summary>
    /// Country and page are two separate additions to "top_team": this has the first, the next has
    /// both, and the one after has only the page. Which page is wanted is not in the text and has
    /// to be passed along with the request.
    /// </summary>
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_COUNTRY = "event-team-quest/team_quest_get_leaderboard_top_team_by_country";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_COUNTRY_BY_PAGE = "event-team-quest/team_quest_get_leaderboard_top_team_by_country_by_page";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_LEADERBOARD_TOP_TEAM_BY_PAGE = "event-team-quest/team_quest_get_leaderboard_top_team_by_page";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_CONFIG = "event-team-quest/team_quest_get_reward_config";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_JOIN_EVENT = "event-team-quest/team_quest_join_event";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_EVENTS = "event-team-quest/team_quest_get_reward_events";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_REWARD_EVENTS_V2 = "event-team-quest/team_quest_get_reward_events_v2";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_GET_SCORE_ME = "event-team-quest/team_quest_get_score_me";
    public const string EVENT_TEAM_QUEST_TEAM_QUEST_ME = "event-team-quest/team_quest_me";
    /// <summary>
    /// The counterpart of TEAM_TREASURE_SET_CLAIM_INDEX_MILESTONE: the paths differ only in "get"
    /// and "set". Despite the prefix of its name it belongs to the event-team-quest group.
    /// </summary>
    public const string TEAM_TREASURE_GET_CLAIM_INDEX_MILESTONE = "event-team-quest/get_reward_claim_mile_stone";

    /// <summary>
    /// The group has an underscore here, where event-ct and event-vxk have a hyphen. The text is
    /// sent as it stands, so making them alike would ask another address.
    /// </summary>
    public const string EVENT_TSM_EVENT_GET_CURRENT = "event_tsm/event_get_current";

    /// <summary>
    /// The calls in this group begin with "event_" and leave out the tour, which only the group
    /// names; the apix ones say "world_tour_" instead.
    /// </summary>
    public const string EVENT_WORLD_TOUR_EVENT_DATA_GET_INFO = "event-world-tour/event_data_get_info";
    public const string EVENT_WORLD_TOUR_EVENT_DATA_SYNC = "event-world-tour/event_data_sync";
    public const string EVENT_WORLD_TOUR_EVENT_GET_RANDOM_REST = "event-world-tour/event_get_random_rest";

    /// <summary>
    /// The claim and the reward config repeat "1hour" after the slash, while the other calls of
    /// this group do not. The current config is "event_get_current_config", not
    /// "event_1hour_get_current_config".
    /// </summary>
    public const string EVENT_RACE_1HOUR_EVENT_1HOUR_CLAIM_REWARD_EVENT = "event_race_1hour/event_1hour_claim_reward_event";
    public const string EVENT_RACE_1HOUR_EVENT_1HOUR_GET_REWARD_CONFIG = "event_race_1hour/event_1hour_get_reward_config";
    public const string EVENT_RACE_1HOUR_EVENT_ADD_MULTI = "event_race_1hour/event_add_multi";
    public const string EVENT_RACE_1HOUR_EVENT_ADD_SCORE = "event_race_1hour/event_add_score";
    public const string EVENT_RACE_1HOUR_EVENT_GET_CURRENT_CONFIG = "event_race_1hour/event_get_current_config";
    public const string EVENT_RACE_1HOUR_EVENT_GET_LEADERBOARD = "event_race_1hour/event_get_leaderboard";
    public const string EVENT_RACE_1HOUR_EVENT_GET_LEADERBOARD_ME = "event_race_1hour/event_get_leaderboard_me";
    public const string EVENT_RACE_1HOUR_EVENT_GET_REWARD_EVENTS = "event_race_1hour/event_get_reward_events";
    public const string EVENT_RACE_1HOUR_USER_GET_JOIN = "event_race_1hour/user_get_join";

    /// <summary>
    /// Follows the pattern of the one-hour group with "1vs1" in both places, but has no counterpart
    /// to its "event_get_leaderboard_me". Code that serves both races cannot just exchange the
    /// group.
    /// </summary>
    public const string EVENT_RACE_1VS1_EVENT_1VS1_CLAIM_REWARD_EVENT = "event_race_1vs1/event_1vs1_claim_reward_event";
    public const string EVENT_RACE_1VS1_EVENT_1VS1_GET_REWARD_CONFIG = "event_race_1vs1/event_1vs1_get_reward_config";
    public const string EVENT_RACE_1VS1_EVENT_ADD_MULTI = "event_race_1vs1/event_add_multi";
    public const string EVENT_RACE_1VS1_EVENT_ADD_SCORE = "event_race_1vs1/event_add_score";
    public const string EVENT_RACE_1VS1_EVENT_GET_CURRENT_CONFIG = "event_race_1vs1/event_get_current_config";
    public const string EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD = "event_race_1vs1/event_get_leaderboard";
    public const string EVENT_RACE_1VS1_EVENT_GET_REWARD_EVENTS = "event_race_1vs1/event_get_reward_events";
    public const string EVENT_RACE_1VS1_USER_GET_JOIN = "event_race_1vs1/user_get_join";
    /// <summary>
    /// The name leaves out RACE, though the path is still in event_race_1vs1. A search for names
    /// that begin with EVENT_RACE_1VS1 misses this one and the next.
    /// </summary>
    public const string EVENT_1VS1_GET_TOP_FULLNAME = "event_race_1vs1/event_1vs1_get_top_fullname";
    public const string EVENT_1VS1_SYNC_SCORES_FOR_BOT = "event_race_1vs1/event_1vs1_sync_scores_for_bot";

    /// <summary>
    /// Calls about friends and about invitations share this group, told apart by "friend_" and
    /// "invite_" after the slash.
    /// </summary>
    public const string INVITE_USER_FRIEND_GET_ALL = "invite-user/friend_get_all";
    public const string INVITE_USER_INVITE_CLAIM_REWARD = "invite-user/invite_claim_reward";
    public const string INVITE_USER_INVITE_GET_INVITE_ME = "invite-user/invite_get_invite_me";
    public const string INVITE_USER_INVITE_GET_MY_INVITED = "invite-user/invite_get_my_invited";
    public const string INVITE_USER_INVITE_SAVE_MY_LINK = "invite-user/invite_save_my_link";
    public const string INVITE_USER_INVITE_SET_INVITE_ME = "invite-user/invite_set_invite_me";
    public const string INVITE_USER_FRIEND_ADD_FACEBOOK_FRIENDS = "invite-user/friend_add_facebook_friends";

    /// <summary>
    /// The group has capitals inside, "RirarerEdedu", which the name in capitals does not show.
    /// Paths in a URL are case-sensitive by the standard, so the text has to keep them.
    /// </summary>
    public const string RIRAREREDEDU_EVENT_KR_ADD_MULTI = "RirarerEdedu/event_kr_add_multi";
    public const string RIRAREREDEDU_EVENT_KR_ADD_SCORE = "RirarerEdedu/event_kr_add_score";
    public const string RIRAREREDEDU_EVENT_KR_CLAIM_REWARD_EVENT = "RirarerEdedu/event_kr_claim_reward_event";
    public const string RIRAREREDEDU_EVENT_KR_GET_CONFIG_BY_EVENT_ID = "RirarerEdedu/event_kr_get_config_by_event_id";
    public const string RIRAREREDEDU_EVENT_KR_GET_CURRENT = "RirarerEdedu/event_kr_get_current";
    public const string RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD = "RirarerEdedu/event_kr_get_leaderboard";
    public const string RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD_ME = "RirarerEdedu/event_kr_get_leaderboard_me";
    public const string RIRAREREDEDU_EVENT_KR_GET_REWARD = "RirarerEdedu/event_kr_get_reward";
    public const string RIRAREREDEDU_EVENT_KR_GET_REWARD_CONFIG = "RirarerEdedu/event_kr_get_reward_config";
    public const string RIRAREREDEDU_EVENT_KR_GET_REWARD_CONFIG_V2 = "RirarerEdedu/event_kr_get_reward_config_v2";
    public const string RIRAREREDEDU_EVENT_KR_GET_REWARD_EVENTS = "RirarerEdedu/event_kr_get_reward_events";
    /// <summary>
    /// Here "event_kr" stands at the end, while the calls above have it in front; the same goes for
    /// the next path.
    /// </summary>
    public const string RIRAREREDEDU_USER_GET_JOIN_EVENT_KR = "RirarerEdedu/user_get_join_event_kr";
    public const string RIRAREREDEDU_USER_JOIN_EVENT_KR = "RirarerEdedu/user_join_event_kr";

    public const string TEAM_TEAM_ASSIGN_MODERATOR = "team/team_assign_moderator";
    public const string TEAM_TEAM_ASSIGN_ROLE_COLEADER = "team/team_assign_co_leader";
    public const string TEAM_TEAM_ASSIGN_ROLE_ELDER = "team/team_assign_elder";
    /// <summary>
    /// The path is only "team_unassign" and names no role. The moderator has a separate address for
    /// this, TEAM_TEAM_UNASSIGN_MODERATOR further down, whose path begins with this one.
    /// </summary>
    public const string TEAM_TEAM_ASSIGN_ROLE_UNASSIGN = "team/team_unassign";
    public const string TEAM_TEAM_CHAT_SEND_MESSAGE_SYSTEM = "team/team_chat_send_message_system";
    public const string TEAM_TEAM_CLAIM_SYSTEM_GIFT = "team/team_claim_system_gift";
    public const string TEAM_TEAM_CREATE = "team/team_create";
    public const string TEAM_TEAM_EDIT = "team/team_edit";
    public const string TEAM_TEAM_GET_INFO = "team/team_get_info";
    public const string TEAM_TEAM_INFO_GET_LIST = "team/team_info_get_list";
    public const string TEAM_TEAM_INVITE_GET_INVITING = "team/team_invite_get_inviting";
    public const string TEAM_TEAM_INVITE_MEMBER = "team/team_invite_member";
    public const string TEAM_TEAM_INVITE_MEMBER_WITH_MSG = "team/team_invite_member_with_msg";
    public const string TEAM_TEAM_JOIN = "team/team_join";
    public const string TEAM_TEAM_KICK_MEMBER = "team/team_kick_member";
    /// <summary>
    /// How long the ban lasts is fixed by the path: "1_day" here, "forever" in the next. The names
    /// say 24H and PERMANENT, so neither word is found in the addresses.
    /// </summary>
    public const string TEAM_TEAM_BAN_MEMBER_24H = "team/team_banned_user_1_day";
    public const string TEAM_TEAM_BAN_MEMBER_PERMANENT = "team/team_banned_user_forever";
    public const string TEAM_TEAM_LEAVE = "team/team_leave";
    public const string TEAM_TEAM_ME = "team/team_me";
    public const string TEAM_TEAM_OFFER_JOIN = "team/team_offer_join";
    public const string TEAM_TEAM_OFFER_JOIN_INVITE = "team/team_offer_join_invite";
    public const string TEAM_TEAM_OFFER_JOIN_INVITE_WITH_MSG = "team/team_offer_join_invite_with_msg";
    /// <summary>
    /// Only the plain offer has a "_v2"; the two invite forms above have none.
    /// </summary>
    public const string TEAM_TEAM_OFFER_JOIN_V2 = "team/team_offer_join_v2";
    /// <summary>
    /// Quest ranks by country and worldwide are asked in the team group, not in event-team-quest
    /// with the other quest calls.
    /// </summary>
    public const string TEAM_TEAM_QUEST_GET_RANK_ME_BY_COUNTRY = "team/team_quest_get_rank_me_by_country";
    public const string TEAM_TEAM_QUEST_GET_RANK_ME_BY_GLOBAL = "team/team_quest_get_rank_me_by_global";
    /// <summary>
    /// The spelling "leauge" is part of the address that is sent, so changing it here alone would
    /// ask for another call.
    /// </summary>
    public const string TEAM_TEAM_QUEST_LEAUGE_REWARD_EVENT_APP_SCRIPT = "team/team_quest_leauge_reward_event_app_script";
    public const string TEAM_TEAM_REQUEST_ACCEPT = "team/team_request_accept";
    public const string TEAM_TEAM_REQUEST_CANCEL = "team/team_request_cancel";
    public const string TEAM_TEAM_REQUEST_REJECT = "team/team_request_reject";
    public const string TEAM_TEAM_REQUEST_WAIT_SPEEDUP = "team/team_request_wait_speedup";
    public const string TEAM_TEAM_SEARCH = "team/team_search";
    public const string TEAM_TEAM_TOP_COUNTRY = "team/team_top_country";
    public const string TEAM_TEAM_TOP_GLOBAL = "team/team_top_global";
    public const string TEAM_TEAM_UNASSIGN_MODERATOR = "team/team_unassign_moderator";

    public const string USER_USER_CHANGE_PROFILE = "user/user_change_profile";
    public const string USER_USER_DATA_GET_DATA_LOG = "user/user_data_get_data_log";
    public const string USER_USER_DELETE_ACCOUNT = "user/user_delete_account";
    public const string USER_USER_INFO_GET_LIST = "user/user_info_get_list";
    public const string USER_USER_LAST_LEVEL = "user/user_last_level";
    public const string USER_USER_LOGIN_BY_CLOUD_USERNAME = "user/user_login_by_cloud_username";
    /// <summary>
    /// The ending "_test" makes this a separate address on the same base. Nothing here switches
    /// between the two; the caller picks one. The device login below has the same pair.
    /// </summary>
    public const string USER_USER_LOGIN_BY_CLOUD_USERNAME_TEST = "user/user_login_by_cloud_username_test";
    public const string USER_USER_LOGIN_BY_DEVICE_ID = "user/user_login_by_device_id";
    public const string USER_USER_LOGIN_BY_DEVICE_ID_TEST = "user/user_login_by_device_id_test";
    public const string USER_USER_POTENTIAL = "user/user_potential";
    public const string USER_USER_QUIT_GAME = "user/user_quit_game";
    public const string USER_USER_REFRESH_TOKEN = "user/user_refresh_token";
    public const string USER_USER_SYNC_DATA = "user/user_sync_data";
    public const string USER_USER_TROPHY_GET = "user/user_trophy_get";
    public const string USER_USER_UPDATE_PUSH_INFO = "user/user_update_push_info";
    public const string USER_USER_WINLOSE_GAME = "user/user_winlose_game";

    /// <summary>
    /// Friend, global and country are three addresses for the same kind of list. The last path of
    /// the group differs in kind: it is named for an update, not for a leaderboard.
    /// </summary>
    public const string USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_FRIEND = "user-top-total-keys/user_leaderboard_friend";
    public const string USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_GLOBAL = "user-top-total-keys/user_leaderboard_global";
    public const string USER_TOP_TOTAL_KEYS_USER_LEADERBOARD_COUNTRY = "user-top-total-keys/user_leaderboard_country";
    public const string USER_TOP_TOTAL_KEYS_USER_UPDATE_TOTAL_KEYS = "user-top-total-keys/user_update_total_keys";

    /// <summary>
    /// The only group with hyphens after the slash: "get-current", where the others write
    /// "get_current". The names also leave out the "event-" with which the group begins.
    /// </summary>
    public const string ROYAL_PASS_GET_CURRENT = "event-royal-pass/get-current";
    public const string ROYAL_PASS_GET_CONFIG_INFO_BY_ID = "event-royal-pass/get-config-info-by-id";
    public const string ROYAL_PASS_SYNC_CHANGE_LOGS_HISTORY = "event-royal-pass/sync-change-logs-history";
}

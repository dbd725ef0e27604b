import type { BuffManager } from '../combat/buffs/buff-manager';
import type { SkillControl } from '../combat/casting/skill-control';
import type { SkillConditionChecker } from '../combat/conditions/skill-condition-checker';
import type { SkillDragEffect } from '../combat/flights/skill-drag-effect';
import type { SkillBossYuJingEffect } from '../combat/ground/skill-boss-yu-jing-effect';
import type { AprilFoolsManager, SpringManager } from '../commerce/events/managers';
import type { ReturnActivityManager } from '../commerce/events/returning/return-activity-manager';
import type { RechargeManager } from '../commerce/purchase/recharge-manager';
import type { ArrayUtils } from '../core/array-utils';
import type { AudioManager } from '../core/audio-manager';
import type { PoolManager } from '../core/content/pool-manager';
import type { TextureCache } from '../core/content/texture-cache';
import type { GlobalConfig } from '../core/global-config';
import type { HtmlUtils } from '../core/html-utils';
import type { MyLog } from '../core/my-log';
import type { MyUtils } from '../core/my-utils';
import type { GlobalData } from '../core/record/global-data';
import type { PlayState } from '../core/record/play-state';
import type { PlayerAttrChangeManager } from '../core/record/player-attr-change-manager';
import type { PlayerData } from '../core/record/player-data';
import type { MyRef } from '../core/start/auto-release-pool';
import type { StringUtils } from '../core/string-utils';
import type { DateUtils } from '../core/time/date-utils';
import type { LinkList } from '../core/time/link-list';
import type { WaiGuanManager } from '../growth/looks/wai-guan-manager';
import type { ZhanLuManager } from '../growth/souls/zhan-lu-manager';
import type { TalentManager } from '../growth/talents/talent-manager';
import type { BianqiangGuideItem } from '../hud/growing/bianqiang-guide-item';
import type { TaskManager } from '../hud/tasks/task-manager';
import type { TaskStore } from '../hud/tasks/task-store';
import type { SysOpenManager } from '../hud/unlocking/sys-open-manager';
import type { WXManager } from '../login/activities/wx-manager';
import type { HttpUtils } from '../net/http-utils';
import type { NetClient } from '../net/net-client';
import type { BattlefrontManager } from '../pvp/battlefront/battlefront-manager';
import type { SocialManager } from '../social/friends/social-manager';
import type { GuildManager } from '../social/guild/guild-manager';
import type { DaoShiManager } from '../team/mentors/dao-shi-manager';
import type { TeamFubenManager } from '../team/raids/team-fuben-manager';
import type { BossManager } from '../team/rare/boss-manager';
import type { BaseView } from '../ui/dialogs/base-view';
import type { UiUtils } from '../ui/dialogs/ui-utils';
import type { WaiGuanComp } from '../ui/model/wai-guan-comp';
import type { PopManager } from '../ui/popups/pop-manager';
import type { RedPointManager } from '../ui/red-dots/red-point-manager';
import type { DataItemComponent } from '../ui/widgets/data-item-layout';
import type { List } from '../ui/widgets/list';
import type { Tab } from '../ui/widgets/tab';
import type { HeadBase } from '../world/heads/head-base';
import type { Actions } from '../world/things/actions';
import type { AttachedEffects } from '../world/things/attached-effects';
import type { Thing } from '../world/things/thing';
import type { ThingManager } from '../world/things/thing-manager';

type Names<Owner, Name extends keyof Owner> = Name;

/**
 * Functions that nothing in this repository calls: host apps, and tools of other servers, know them by these names. Any
 * other function without a caller can be deleted.
 */
export type CalledFromOutside = [
  Names<typeof BuffManager, 'checkBuffByTemplateId'>,
  Names<typeof SkillControl, 'checkSkillCanAutoRelease' | 'setPublicSkill'>,
  Names<typeof SkillConditionChecker, 'checkAtkRange'>,
  Names<SkillDragEffect, 'interruptSkill'>,
  Names<typeof SkillBossYuJingEffect, 'BaseTrans'>,
  Names<
    typeof import('../combat/targets/attack-positions'),
    | 'checkIsSameDir'
    | 'findAttackPos'
    | 'findAttackPosReverse'
    | 'findDirAttackPos'
    | 'findOnePosCanAttack'
    | 'haveZhaoHuanWu'
  >,
  Names<SpringManager, 'prizeLun'>,
  Names<AprilFoolsManager, 'showAprilFoolReward'>,
  Names<ReturnActivityManager, 'getADIMG' | 'onSetGift1Red' | 'onSetGift2Red'>,
  Names<typeof RechargeManager, 'getFirstRechargeGift'>,
  Names<typeof ArrayUtils, 'sortByFields' | 'stringArr2Number'>,
  Names<AudioManager, 'getSoundVolume' | 'getVolume' | 'setSoundVolume' | 'setVolume'>,
  Names<typeof import('../core/constants/colours'), 'QUALITY_PIC_NAME'>,
  Names<typeof PoolManager, 'createItemByCount'>,
  Names<TextureCache, 'loadSpriteFrame'>,
  Names<typeof GlobalConfig, 'halfScreenHeight' | 'halfScreenWidth'>,
  Names<typeof HtmlUtils, 'colorText'>,
  Names<typeof MyLog, 'log3'>,
  Names<typeof MyUtils, 'deepClone' | 'numFloatDiv' | 'setBtnEnabeld'>,
  Names<typeof GlobalData, 'setPlayerValue'>,
  Names<PlayState, 'targetCmdId'>,
  Names<typeof PlayerAttrChangeManager, 'findDataById'>,
  Names<
    PlayerData,
    | 'allGold'
    | 'allMoney'
    | 'delTitle'
    | 'getNetValue'
    | 'preName'
    | 'rechargeRmb'
    | 'setTitleStatus'
    | 'updateAttrData'
  >,
  Names<MyRef, 'addRef' | 'autoRelease'>,
  Names<typeof StringUtils, 'extractNumberFromString' | 'isNotEmpty' | 'string2NumberArr3'>,
  Names<typeof import('../core/tables/loading'), 'loadNameZip' | 'loadTestConfig'>,
  Names<typeof import('../core/tables/lookups'), 'getDataMap'>,
  Names<typeof import('../core/tables/queries/character'), 'getDefaultSkillOrder' | 'getSkillOrderByTypeValue'>,
  Names<typeof import('../core/tables/queries/gear'), 'getBaoXiangLvByGrade' | 'getQiangHuaCostByLvAndPlace'>,
  Names<
    typeof import('../core/tables/queries/guild'),
    | 'getAllHangHuiActive'
    | 'getFamilySkillMaxLv'
    | 'getFamilyUpLvByLv'
    | 'getGameFamilydonations'
    | 'getGuildPurviewDataByLv'
  >,
  Names<typeof import('../core/tables/queries/purchases'), 'getHaiWaiPayId' | 'getHaiWaiPayIosId'>,
  Names<
    typeof import('../core/tables/queries/screens'),
    | 'getAprilFoolsBannerVal'
    | 'getFunGroupArr'
    | 'getHalfYearBannerVal'
    | 'getLabourDayBannerVal'
    | 'getNpcFunParByNpcId'
    | 'getSMBZBannerVal'
    | 'getXinShouBannerVal'
  >,
  Names<
    typeof DateUtils,
    'ONE_HOUR_MS' | 'dealNumberShow' | 'formatTimeMax' | 'getDayTheWeek' | 'getMonthDays' | 'getWeekDates'
  >,
  Names<LinkList<unknown>, 'findByFun'>,
  Names<typeof WaiGuanManager, 'getSkinAdvenCfgs' | 'getSkinAdvenDataByIdAndLv'>,
  Names<WaiGuanManager, 'getWaiGuanData'>,
  Names<ZhanLuManager, 'getIntervalValue' | 'getZhanHunSkillData'>,
  Names<typeof TalentManager, 'getTalentUnlockLevel' | 'vocationCol' | 'vocationRow' | 'vocationTalentLineMaxNum'>,
  Names<BianqiangGuideItem, 'onBtnGoClick'>,
  Names<typeof TaskManager, 'doTaskById'>,
  Names<typeof TaskStore, 'hasTaskByType' | 'moveRepeatToEnd' | 'removeFinishTask'>,
  Names<typeof SysOpenManager, 'getOpenDataById'>,
  Names<typeof import('../items/model/attribute-lists'), 'getCompareNewMagicAttrByStar'>,
  Names<typeof import('../items/model/attribute-texts'), 'getMagicDisplayNumById'>,
  Names<
    typeof import('../items/model/owned-items'),
    'checkItemEnough' | 'getBagCountByIndex' | 'getBodyEquipByPlace' | 'getItemInfoByMainType' | 'isPBagFull'
  >,
  Names<typeof import('../items/model/item-rows'), 'getValyeByJob' | 'isAutoUseDan' | 'isVirtualItem'>,
  Names<typeof import('../items/model/requests'), 'itemSplit' | 'sendDelItem'>,
  Names<typeof import('../items/model/using'), 'try2UseItemById'>,
  Names<typeof WXManager, 'getClubValueByType'>,
  Names<typeof HttpUtils, 'requestByPost'>,
  Names<typeof NetClient, 'sendPbMsg'>,
  Names<BattlefrontManager, 'setTeam'>,
  Names<SocialManager, 'updateFriendGuildName'>,
  Names<typeof GuildManager, 'curPKIndex' | 'guildPKComList' | 'guildPKPlayerInfo'>,
  Names<GuildManager, 'isCheckGuildPkBaoKuRed' | 'isCheckLeaderBuZhen' | 'isCheckLeaderPKBuZhen'>,
  Names<DaoShiManager, 'daoshiConfigData'>,
  Names<typeof TeamFubenManager, 'TeamFuLimitBenQuanId' | 'TeamSyFuLimitBenQuanId' | 'isMiJingMap' | 'isOpenTuanBen'>,
  Names<TeamFubenManager, 'fubenMatchData' | 'openFBRoom'>,
  Names<BossManager, 'getRareBossInfo'>,
  Names<BaseView, 'subViewIsOpen'>,
  Names<typeof UiUtils, 'syncNodes'>,
  Names<typeof import('../ui/model/skins'), 'getUIPifuRes'>,
  Names<WaiGuanComp, 'updateWeapon'>,
  Names<typeof PopManager, 'delPopCheck' | 'resetPopCheck'>,
  Names<RedPointManager, 'getForceStatus' | 'updateForceRedStatus'>,
  Names<DataItemComponent, 'changeExpand'>,
  Names<List, 'curPageNum' | 'skipPage' | 'updateItem'>,
  Names<Tab, 'setEnable'>,
  Names<HeadBase, 'showPos'>,
  Names<Actions, 'doFly' | 'doLanding' | 'doRelive' | 'doTakeOff' | 'notifyJumpEff'>,
  Names<AttachedEffects, 'setPositionEffect'>,
  Names<ThingManager, 'getTrailEff' | 'removeThing'>,
  Names<Thing, 'updateTitlePos'>,
];

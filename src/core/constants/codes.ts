/** Numbers that the client, the server and the tables share. */

/** Ids of the classes. They are also the index in the list of class names. */
export const VOCATION = { WARRIOR: 1, MAGE: 2, PRIEST: 3, ROGUE: 4, HUNTER: 5, PALADIN: 6 } as const;

/** Kinds of money for prices. They are also the ids of the attributes that hold the player's amounts. */
export const COST_MONEY_TYPE = {
  /** Gold coins. */
  MONEY: 10001,
  MONEY_B: 10002,
  /** Diamonds. */
  GOLD: 10003,
  GOLD_B: 10004,
} as const;

/** Kinds of money that the currency bar can show in a shop. */
export const OtherMoneyType = {
  jinbi: 1,
  zuanshi: 2,
  gonghui: 3,
  jingji: 6,
  youqing: 8,
  zhengfudian: 11,
  crossArena: 12,
  Arena: 13,
  zhanchang: 14,
  shenmi_tb_1: 21,
  shenmi_tb_2: 22,
  shenmi_tb_3: 23,
  mijing_tb_1: 24,
  zhanling_tb_1: 25,
} as const;

/**
 * Qualities that rules refer to, counted from 0 in the order of their names: epic, the lowest one that can be reforged,
 * and legendary.
 */
export const QUALITY_TYPE = { SHISHI: 3, CHUANSHUO: 4 } as const;

export const CHANNEL_TAG = {
  CURRENT: 0,
  WORLD: 1,
  GROUP: 2,
  GUILD: 3,
  PRIVATE: 4,
  JIHESHI: 5,
  ALL: 6,
  BATTLEFRONT: 7,
} as const;

export const CHAT_CONST = { CHAT_MAX_LEN: 60, EMOJI_ONE_MAX: 5 } as const;
/** Value of the field `tag` in links for the chat. */
export const CHAT_LINK_TAG = 'luaclient';

/**
 * A guild message with this text announces a member's new rank. Its parameters: who has given the rank, to whom, and
 * which one.
 */
export const CHAT_APPOINTMENT = 'pc_bangpai99';

/** Kinds of entities in the world. */
export const ThingType = {
  THING_SELF: 1,
  THING_USER: 2,
  THING_CLONE: 3,
  THING_MONSTER: 4,
  THING_NPC: 5,
  THING_FOLLOWER: 6,
  THING_COLLECT: 7,
  THING_TRAP: 8,
  /** An item on the ground. */
  THING_ITEM: 9,
} as const;

/** Directions, clockwise from up. */
export const DIR = {
  DIR_UP: 0,
  DIR_UP_RIGHT: 1,
  DIR_RIGHT: 2,
  DIR_DOWN_RIGHT: 3,
  DIR_DOWN: 4,
  DIR_DOWN_LEFT: 5,
  DIR_LEFT: 6,
  DIR_UP_LEFT: 7,
} as const;

/** Relation of an entity to the player. `COLLECT`: an object that the player can gather. */
export const PK_RELATION = { FRIEND: 0, ENEMY: 1, NEUTRAL: 2, COLLECT: 3 } as const;

/** Ids of the containers that hold a character's items. */
export const ItemIndex = {
  pteEquipBag: 0,
  pBag: 1,
  bodyEquip1: 2,
  bodyEquip2: 3,
  pteItemBag: 4,
  storage: 5,
  bank: 6,
  tuoguan: 7,
  foodBag: 8,
  runePackage: 9,
  Max: 10,
} as const;

/** Slots of a worn set: main hand, off hand, head, shoulders, chest, hands, legs and feet. */
export const BodyEquipParts = {
  ZHUSHOU: 0,
  FUSHOU: 1,
  TOUKUI: 2,
  JIANBANG: 3,
  YIFU: 5,
  SHOUTAO: 8,
  KUZI: 10,
  XIEZI: 11,
} as const;

/** Kinds of items: gear, with ids that begin with "E" or "F", and all others. */
export const ItemType = { Equip: 0, Item: 1 } as const;

/** The column `mainType` of gear. The numbers from 6 to 15 are armour from head to feet. */
export const EquipMainType = {
  BOTH_HANDS: 1,
  ONE_HAND: 2,
  MAIN_HAND: 3,
  OFF_HAND: 4,
  RANGED: 5,
  FINGER: 16,
  TRINKET: 17,
} as const;

/** The column `subType` of gear: weapons, then other things for the off hand, then jewellery and kinds of armour. */
export const EquipSubType = {
  SWORD: 1,
  AXE: 2,
  MACE: 3,
  POLEARM: 4,
  BOW: 5,
  CROSSBOW: 6,
  GUN: 7,
  STAFF: 8,
  DAGGER: 9,
  FIST: 10,
  WAND: 11,
  SHIELD: 12,
  RELIC: 13,
  NECKLACE: 14,
  RING: 15,
  TRINKET: 16,
  CLOTH: 101,
  LEATHER: 102,
  MAIL: 103,
  PLATE: 104,
} as const;

/** Ids of items that stand for money and points, so that item cells can show these. */
export const FAKE_ITEM = {
  GOLD: '10003',
  gold: '10003',
  money: '10001',
  MONEY_BIND: '10002',
  YUANJING: '11003',
  ZHANLING_COIN: 'I0020013',
  PASSPOINTS: 'I0020014',
  rmb: 'I0020021',
} as const;

/** Ids of items that the code refers to. */
export const ITEM_ID = {
  PubStrengthen: 'I0030040',
  SelfStrengthen: 'I0030041',
  JINGZAO_ITEM: 'I0020005',
  BlueCrystal: 'I0030050',
  RedCrystal: 'I0030051',
  FB_TICKET_NORMAL: 'I0020003',
  FB_TICKET_GROUP: 'I0020004',
  RMB_ITEM_ID: 'I0020020',
  WAY_HOME: 'I0020012',
} as const;

/** Kinds of models for a character: an outfit, or the default model of the race. */
export const SkinType = { Other: 0, Default: 1 } as const;

/**
 * State of a cast: -1 the skill is instant, 1 the cast begins, 3 the skill hits while the cast continues, 0 the cast
 * ends, 2 it was interrupted.
 */
export const SkillStatus = { Normal: -1, EndSing: 0, StartSing: 1, Interrupted: 2, InterSing: 3 } as const;

/**
 * How a skill is cast: normal attack, instant skill, skill with a cast time, or one of two kinds of channelled skills.
 */
export const SkillType = { NORMAL_ATK: 1, SHUNFUA: 2, YINGCHANG: 3, YINDAO: 4, YINDAO2: 5 } as const;

/** Possible targets of a skill: everybody, or only enemies. */
export const SkillMotivation = { All: 0, ENEMY: 1 } as const;

export const SkillOrderType = { Recommend: 1, Custom: 2 } as const;

/** Talent page that a skill belongs to. 0: skills for all; 1 to 3: pages of a class. */
export const VocationTalentType = { Common: 0 } as const;

/** Result of an attack. From `MIANYI` on: immune, blocked, parried, absorbed, critical heal. */
export const Attack_Result = {
  SUCCESS: 0,
  CRIT: 1,
  MISS: 2,
  DODGE: 3,
  MIANYI: 4,
  GEDANG: 5,
  ZHAOJIA: 6,
  XISHOU: 7,
  ZHILIAO_CRIT: 8,
} as const;

/** Indexes of the flags in a buff's column `pars`. */
export const BUFFTAG = {
  MOVE: 0,
  ATTACK: 1,
  YINCANG: 2,
  YINCHANG: 3,
  FREEZE: 4,
  SKILL: 5,
  FLY: 6,
  EFFECT: 7,
  COLOR: 8,
} as const;

/** Indexes of the flags in a buff's column `pars_0`. */
export const OTHER_BUFFTAG = { AUTOATK: 0, KUANGBAO: 1, TRAIL: 2, NO_SELECTED: 3, NO_COLLECT: 4 } as const;

export const BUFF_IDS = { CombatState: 9001, CombatStateMonster: 9002, Shx: 9003 } as const;

/** State of a reward box. Opened boxes have the state 2. */
export const RewardState = { UNCLAIMED: 0, CLAIMABLE: 1 } as const;

/** Lists of players in the friends dialog. The server uses the same numbers for the first two. */
export const FriendType = { Blacklist: 0, MyFriend: 1, MyEnemy: 2, RecentContacts: 3 } as const;

/** Mailboxes: personal mail, and mail from the game. */
export const MailType = { personal: 0, sys: 1 } as const;

/** Kinds of guild contribution: this week's, and the total. */
export const GongXianType = { GONGXIAN_ZHOU: 0, GONGXIAN_ALL: 1 } as const;

/** Direction in which an item is moved: into the guild's storage, or out of it. */
export const GuildItemType = { CUN: 1, QU: 2 } as const;

/** Which level an article in a shop requires: the character's or the guild's. */
export const SHANGCHENG_TYPE = { SHANGCHENG_NOMAL: 1, SHANGCHENG_GONGHUI: 2 } as const;

/** Source of a collection card: the field, dungeons, or special sources. `ALL` is for filters. */
export const CANGPIN_SOURCE = { FIELD: 0, FUBEN: 1, TESHU: 3, ALL: 4 } as const;

/** Tabs of the rewards dialog, and their index in the list of tab states. */
export const HuoDongType = {
  ZUNXIANG: 0,
  LIBAO: 1,
  QIANDAO: 2,
  AD: 3,
  GROWUP_JIJIN: 4,
  LIEREN_JIJIN: 5,
  FUBEN_JIJIN: 6,
  HUOZHAN_JIJIN: 7,
  BUJI_JIJIN: 8,
} as const;

/** Kind of the next arena fight. 1 and 2 are the cross-server arena and the battleground. */
export const ArenaType = { one_v_one: 0, guild: 3 } as const;

/** Numbers that mean the same to the client, the server and the tables. */

/** The index into the list of class names. */
export const VOCATION = { WARRIOR: 1, MAGE: 2, PRIEST: 3, ROGUE: 4, HUNTER: 5, PALADIN: 6 } as const;

/** What money a price is in. These are also the keys under which the player's record holds it. */
export const COST_MONEY_TYPE = {
  /** Gold. */
  MONEY: 10001,
  MONEY_B: 10002,
  /** Diamonds. */
  GOLD: 10003,
  GOLD_B: 10004,
} as const;

/** Which money the currency bar shows in a shop. */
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

/** Qualities count from 0, in the order of their names. This one is epic, the lowest that can be reforged. */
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
/** The `tag` of links that were written for the chat. */
export const CHAT_LINK_TAG = 'luaclient';

/** A line of the guild's chat with this in place of words tells of somebody's new job: who has given it, to whom, and which. */
export const CHAT_APPOINTMENT = 'pc_bangpai99';

/** What an entity is. */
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

/** Clockwise from up. */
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

/** What an entity is to the player. */
export const PK_RELATION = { FRIEND: 0, ENEMY: 1, NEUTRAL: 2, COLLECT: 3 } as const;

/** The containers that hold a character's items. */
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

/** Places of a worn set. */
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

/** Gear, whose ids begin with "E" or "F", or anything else. */
export const ItemType = { Equip: 0, Item: 1 } as const;

/** The `mainType` of gear. The others follow each other from the head to the trinkets. */
export const EquipMainType = {
  BOTH_HANDS: 1,
  ONE_HAND: 2,
  MAIN_HAND: 3,
  OFF_HAND: 4,
  RANGED: 5,
  FINGER: 16,
  TRINKET: 17,
} as const;

/** The `subType` of gear: arms come first, then what lies in the other hand, then armour. */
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

/** Items that stand for money and points, so that cells can show them. */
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

/** Items that features know by their ids. */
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

export const SkinType = { Other: 0, Default: 1 } as const;

export const SkillStatus = { Normal: -1, EndSing: 0, StartSing: 1, Interrupted: 2, InterSing: 3 } as const;

export const SkillType = { NORMAL_ATK: 1, SHUNFUA: 2, YINGCHANG: 3, YINDAO: 4, YINDAO2: 5 } as const;

/** Whom a skill is aimed at. */
export const SkillMotivation = { All: 0, ENEMY: 1 } as const;

export const SkillOrderType = { Recommend: 1, Custom: 2 } as const;

/** The talent page a skill belongs to; 1 to 3 are the pages of a class. */
export const VocationTalentType = { Common: 0 } as const;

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

/** Places in a buff's list of parameters. */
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

/** Places in a buff's second list of parameters. */
export const OTHER_BUFFTAG = { AUTOATK: 0, KUANGBAO: 1, TRAIL: 2, NO_SELECTED: 3, NO_COLLECT: 4 } as const;

export const BUFF_IDS = { CombatState: 9001, CombatStateMonster: 9002, Shx: 9003 } as const;

/** State of a reward box; 2 is an opened one. */
export const RewardState = { UNCLAIMED: 0, CLAIMABLE: 1 } as const;

/** The lists of people. The server knows the first two by these numbers. */
export const FriendType = { Blacklist: 0, MyFriend: 1, MyEnemy: 2, RecentContacts: 3 } as const;

/** The two mailboxes. */
export const MailType = { personal: 0, sys: 1 } as const;

/** Guild contribution: of this week, or in all. */
export const GongXianType = { GONGXIAN_ZHOU: 0, GONGXIAN_ALL: 1 } as const;

/** Into the guild's storage, or out of it. */
export const GuildItemType = { CUN: 1, QU: 2 } as const;

/** Whose level an article asks for: the character's or the guild's. */
export const SHANGCHENG_TYPE = { SHANGCHENG_NOMAL: 1, SHANGCHENG_GONGHUI: 2 } as const;

/** Where a collection card comes from. */
export const CANGPIN_SOURCE = { FIELD: 0, FUBEN: 1, TESHU: 3, ALL: 4 } as const;

/** Tabs of the activities, and their places in the list of their states. */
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

/** Kind of the next arena fight; 1 and 2 are the arena of all servers and the battleground. */
export const ArenaType = { one_v_one: 0, guild: 3 } as const;

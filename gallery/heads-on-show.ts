/*
 * Describes sample figures, grouped into tabs, as plain data: a caption, a type of head, the path
 * of a model and a bag of attributes. Small builders fill in what a kind of figure has in common,
 * and each call adds or replaces just the attributes that its case is about.
 */
import { ThingType, VOCATION } from '../src/core/constants/codes';
import type { PoolType } from '../src/core/content/pool-manager';
import { GlobalData } from '../src/core/record/global-data';
import type { NET_ATT } from '../src/core/record/net-att';
import type { AttValue } from '../src/core/record/net-data';

/**
 * The keys are the names of the members of `NET_ATT`, not their values, so a misspelt name in a
 * literal doesn't compile.
 */
type Bag = Partial<Record<keyof typeof NET_ATT, AttValue>>;

/** Somebody with a plate, and what there is to see on it. */
export interface Figure {
  about: string;
  /** None: something on the ground. */
  head?: PoolType;
  model: string;
  bag: Bag;
  isSelected?: boolean;
}

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
/**
 * Each vocation used below needs a row here. `player` builds the path from it: WARRIOR gives
 * `player/human_warrior`, while a job without a row would give `player/undefined`.
 */
const models: Readonly<Record<number, string>> = {
  [WARRIOR]: 'human_warrior',
  [MAGE]: 'sylvan_mage',
  [PRIEST]: 'human_priest',
  [ROGUE]: 'tinker_rogue',
  [HUNTER]: 'sylvan_hunter',
  [PALADIN]: 'dwarf_paladin',
};

/**
 * 1480 of 2000 is 74 percent, so a bar drawn from it is neither full nor empty.
 */
const health = { net_currHp: 1480, net_maxHp: 2000 };

/**
 * `bag` is spread last, so a case can replace any default. Unless it does, the name is also the
 * id, so names must differ within a tab.
 */
const player = (about: string, name: string, job: number, bag: Bag = {}, head: PoolType = 'HeadPlayer'): Figure => ({
  about,
  head,
  model: `player/${models[job]}`,
  bag: {
    ...health,
    net_type: ThingType.THING_USER,
    net_id: name,
    net_name: name,
    net_job: job,
    net_currMp: 60,
    net_maxMp: 100,
    net_nuQi: 100,
    net_nengLiang: 100,
    ...bag,
  },
});

/**
 * Unlike `player`, this sets no `net_type`. The level is 12 unless the case replaces it, as
 * 'Weaker' does with 1 and 'Too strong' with 40.
 */
const creature = (about: string, name: string, model: string, head: PoolType, bag: Bag = {}): Figure => ({
  about,
  head,
  model: `monster/${model}`,
  bag: { ...health, net_id: name, net_name: name, net_lv: 12, ...bag },
});

/**
 * Both prefixes add up: 'human2' becomes `monster/npc_human2`. The mark, a picture's file name,
 * travels in `net_title`.
 */
const npc = (about: string, name: string, model: string, mark = ''): Figure =>
  creature(about, name, `npc_${model}`, 'HeadNpc', { net_title: mark });

const flag = (about: string, id: string, model: string): Figure =>
  creature(about, '', model, 'HeadCollect', { net_template_id: id });

/**
 * The real id replaces the name that `player` would use as id. A case's own attributes come last
 * and win over both values set here.
 */
const self = (bag: Bag = {}): Figure => {
  const { id, name, vocation } = GlobalData.playerData;
  return player('You', name, vocation, { net_id: id, net_type: ThingType.THING_SELF, ...bag });
};

/** What a tab shows, on which map. */
export interface Show {
  title: string;
  mapId: string;
  /**
   * A function, since some figures read `GlobalData`. A list built on import would keep whatever
   * name and vocation were there at that moment.
   */
  make: () => readonly Figure[];
}

export const BATTLEFIELD = 'battlefield';
/**
 * `player` uses this name as the id too, so it finds the figure by either.
 */
export const FLAG_BEARER = 'Isolde';

export const shows: readonly Show[] = [
  {
    title: 'Players',
    mapId: 'm1001',
    make: () => [
      player('Guild', 'Tamsin', MAGE, { net_guild_name: 'Dawnwatch' }),
      self(),
      player('Combo points', 'Sable', ROGUE, { net_LinajiDian: 3 }),
      player('Title', 'Bramwell', PALADIN, { net_chenghao: '1', net_guild_name: 'Ironwood' }),
      player('Mentor', 'Orrin', PRIEST),
      player('Trainee', '小龙 Żółć', HUNTER),
      player('Your partner', 'Corin', WARRIOR, { net_masterName: GlobalData.playerData.name }),
      player('Own group', 'Maud', WARRIOR, { net_group: '1', net_guild_name: 'Dawnwatch' }),
      player('Other group', 'Perrin', MAGE, { net_group: '2', net_guild_name: 'Ravens' }),
    ],
  },
  {
    title: 'Creatures',
    mapId: 'm1001',
    // The boar's selection isn't an attribute, so it is added around the call. The chest is
    // written out because the builders would give it a head and health.
    make: () => [
      creature('Weaker', 'Marsh hopper', 'sprout', 'HeadMonster', { net_lv: 1 }),
      { ...creature('Target', 'Brook boar', 'boar', 'HeadMonster'), isSelected: true },
      creature('Too strong', 'Thorn ogre', 'ogre', 'HeadMonster', { net_lv: 40 }),
      creature('Pet', 'Tiger cub', 'wolf', 'HeadFollower', { net_template_id: 'P100001' }),
      creature('Guardian', 'Owl', 'bird', 'HeadFollower', { net_template_id: 'P100002', net_name_color: '#9AD0FF' }),
      npc('Nothing to do', 'Old Quillon', 'sylvan3'),
      npc('New quest', 'Captain Hale', 'human2', 'task_main_jiequ.png'),
      npc('Quest done', 'Orla the Healer', 'human1', 'task_main_submit.png'),
      { about: 'On the ground', model: 'monster/chest', bag: { net_template_id: 'E0010007' } },
    ],
  },
  {
    title: 'Guild war',
    mapId: '6021',
    make: () => [
      self(),
      player('Own guild', 'Tamsin', MAGE, { net_guild_id: '', net_guild_name: 'Dawnwatch' }),
      player('Other guild', 'Perrin', ROGUE, { net_guild_id: 'g2', net_guild_name: 'Ravens' }),
    ],
  },
  {
    title: 'Battle',
    mapId: BATTLEFIELD,
    // Sides are relative to the player, who is put in group 1 here. 'Their partner' refers to
    // Perrin by name, so both entries must change together.
    make: () => [
      self({ net_group: '1' }),
      player('Own group', 'Tamsin', MAGE, { net_group: '1', net_junxian_id: '3' }),
      player('Other group', 'Perrin', ROGUE, { net_group: '2', net_junxian_id: '5', net_LinajiDian: 5 }),
      player('Raises the flag', FLAG_BEARER, WARRIOR, { net_group: '2' }),
      player('Their partner', 'Corin', PRIEST, { net_group: '2', net_masterName: 'Perrin' }),
      flag('White flag', 'Cj200001', 'qizi_bai'),
      flag('Red flag', 'Cj200002', 'qizi_hong'),
      flag('Blue flag', 'Cj200003', 'qizi_lan'),
    ],
  },
  {
    title: 'Arena',
    mapId: 'm1001',
    // These figures use the `UI` types of head, so the last argument replaces the default
    // 'HeadPlayer'.
    make: () => [
      player('Own side', 'Tamsin', MAGE, { net_arena_fenzu: 'p1', net_guild_name: 'Dawnwatch' }, 'HeadPlayerUI'),
      player('Other side', 'Perrin', ROGUE, { net_arena_fenzu: 'p2', net_chenghao: '1' }, 'HeadPlayerUI'),
      creature('Pet', 'Tiger cub', 'wolf', 'HeadFollowerUI', { net_template_id: 'P100002' }),
    ],
  },
];

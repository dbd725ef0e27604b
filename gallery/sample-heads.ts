import { ThingType, VOCATION } from '../src/core/constants/codes';
import type { PoolType } from '../src/core/content/pool-manager';
import { GlobalData } from '../src/core/record/global-data';
import type { NET_ATT } from '../src/core/record/net-att';
import type { AttValue } from '../src/core/record/net-data';

type Bag = Partial<Record<keyof typeof NET_ATT, AttValue>>;

/** A character, monster or thing whose name plate is shown, with a description of what to look at. */
export interface Figure {
  about: string;
  /** Kind of name plate. `undefined`: an item on the ground. */
  head?: PoolType;
  model: string;
  bag: Bag;
  isSelected?: boolean;
}

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const models: Readonly<Record<number, string>> = {
  [WARRIOR]: 'human_warrior',
  [MAGE]: 'sylvan_mage',
  [PRIEST]: 'human_priest',
  [ROGUE]: 'tinker_rogue',
  [HUNTER]: 'sylvan_hunter',
  [PALADIN]: 'dwarf_paladin',
};

const health = { net_currHp: 1480, net_maxHp: 2000 };

const createPlayer = (
  about: string,
  name: string,
  job: number,
  bag: Bag = {},
  head: PoolType = 'HeadPlayer',
): Figure => ({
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

const createCreature = (about: string, name: string, model: string, head: PoolType, bag: Bag = {}): Figure => ({
  about,
  head,
  model: `monster/${model}`,
  bag: { ...health, net_id: name, net_name: name, net_lv: 12, ...bag },
});

const createNpc = (about: string, name: string, model: string, mark = ''): Figure =>
  createCreature(about, name, `npc_${model}`, 'HeadNpc', { net_title: mark });

const createFlag = (about: string, id: string, model: string): Figure =>
  createCreature(about, '', model, 'HeadCollect', { net_template_id: id });

const ownCharacter = (bag: Bag = {}): Figure => {
  const { id, name, vocation } = GlobalData.playerData;
  return createPlayer('You', name, vocation, { net_id: id, net_type: ThingType.THING_SELF, ...bag });
};

/** One tab of the page: the map, on which the look of the plates depends, and the figures. */
export interface FigureTab {
  title: string;
  mapId: string;
  make: () => readonly Figure[];
}

export const BATTLEFIELD = 'battlefield';
export const FLAG_BEARER = 'Isolde';

export const figureTabs: readonly FigureTab[] = [
  {
    title: 'Players',
    mapId: 'm1001',
    make: () => [
      createPlayer('Guild', 'Tamsin', MAGE, { net_guild_name: 'Dawnwatch' }),
      ownCharacter(),
      createPlayer('Combo points', 'Sable', ROGUE, { net_LinajiDian: 3 }),
      createPlayer('Title', 'Bramwell', PALADIN, { net_chenghao: '1', net_guild_name: 'Ironwood' }),
      createPlayer('Mentor', 'Orrin', PRIEST),
      createPlayer('Trainee', '小龙 Żółć', HUNTER),
      createPlayer('Your partner', 'Corin', WARRIOR, { net_masterName: GlobalData.playerData.name }),
      createPlayer('Own group', 'Maud', WARRIOR, { net_group: '1', net_guild_name: 'Dawnwatch' }),
      createPlayer('Other group', 'Perrin', MAGE, { net_group: '2', net_guild_name: 'Ravens' }),
    ],
  },
  {
    title: 'Creatures',
    mapId: 'm1001',
    make: () => [
      createCreature('Weaker', 'Marsh hopper', 'sprout', 'HeadMonster', { net_lv: 1 }),
      { ...createCreature('Target', 'Brook boar', 'boar', 'HeadMonster'), isSelected: true },
      createCreature('Too strong', 'Thorn ogre', 'ogre', 'HeadMonster', { net_lv: 40 }),
      createCreature('Pet', 'Tiger cub', 'wolf', 'HeadFollower', { net_template_id: 'P100001' }),
      createCreature('Guardian', 'Owl', 'bird', 'HeadFollower', {
        net_template_id: 'P100002',
        net_name_color: '#9AD0FF',
      }),
      createNpc('Nothing to do', 'Old Quillon', 'sylvan3'),
      createNpc('New quest', 'Captain Hale', 'human2', 'task_main_jiequ.png'),
      createNpc('Quest done', 'Orla the Healer', 'human1', 'task_main_submit.png'),
      { about: 'On the ground', model: 'monster/chest', bag: { net_template_id: 'E0010007' } },
    ],
  },
  {
    title: 'Guild war',
    mapId: '6021',
    make: () => [
      ownCharacter(),
      createPlayer('Own guild', 'Tamsin', MAGE, { net_guild_id: '', net_guild_name: 'Dawnwatch' }),
      createPlayer('Other guild', 'Perrin', ROGUE, { net_guild_id: 'g2', net_guild_name: 'Ravens' }),
    ],
  },
  {
    title: 'Battle',
    mapId: BATTLEFIELD,
    make: () => [
      ownCharacter({ net_group: '1' }),
      createPlayer('Own group', 'Tamsin', MAGE, { net_group: '1', net_junxian_id: '3' }),
      createPlayer('Other group', 'Perrin', ROGUE, { net_group: '2', net_junxian_id: '5', net_LinajiDian: 5 }),
      createPlayer('Raises the flag', FLAG_BEARER, WARRIOR, { net_group: '2' }),
      createPlayer('Their partner', 'Corin', PRIEST, { net_group: '2', net_masterName: 'Perrin' }),
      createFlag('White flag', 'Cj200001', 'qizi_bai'),
      createFlag('Red flag', 'Cj200002', 'qizi_hong'),
      createFlag('Blue flag', 'Cj200003', 'qizi_lan'),
    ],
  },
  {
    title: 'Arena',
    mapId: 'm1001',
    make: () => [
      createPlayer('Own side', 'Tamsin', MAGE, { net_arena_fenzu: 'p1', net_guild_name: 'Dawnwatch' }, 'HeadPlayerUI'),
      createPlayer('Other side', 'Perrin', ROGUE, { net_arena_fenzu: 'p2', net_chenghao: '1' }, 'HeadPlayerUI'),
      createCreature('Pet', 'Tiger cub', 'wolf', 'HeadFollowerUI', { net_template_id: 'P100002' }),
    ],
  },
];

import { expect, it } from 'vitest';
import { ActionType } from '../../src/core/constants/action-type.ts';
import { drawModel } from './models.ts';

type Key = Readonly<Record<string, unknown>> & { time?: number };
interface Json {
  skeleton: { width: number; height: number };
  bones: { name: string }[];
  slots: { name: string }[];
  skins: { name: string; attachments: Record<string, object> }[];
  animations: Record<
    string,
    { bones: Record<string, Record<string, Key[]>>; slots: Record<string, Record<string, Key[]>> }
  >;
}

const read = (path: string): Json => JSON.parse(drawModel(path).json);
const hands = ['wq_zhu', 'wq_fu', 'dun'];
const monster = ['idle', 'walk', 'attack', 'attack01', 'skill', 'skill1', 'skill3', 'appear', 'die'];
const everything = [...Object.values(ActionType), 'attack', 'attack01', 'jump_01', 'jump_02', 'cast_spell'];

/** Actions and bones that the game uses, by model. */
it.each([
  ['player/dwarf_mage', everything, [...hands, 'ren_kongzhidian']],
  ['player/tinker_hunter', everything, [...hands, 'gong', 'gong_h', 'changbing', 'changbing_h', 'jiankongzhidian']],
  ['player/dwarf_mage_ride', ['idle', 'walk'], hands],
  ['pifu/dwarf_mage', ['idle', 'attack', 'die'], hands],
  ['pifu/dwarf_frost5_ride', ['idle', 'walk'], hands],
  ['mounts/7', ['animation'], []],
  ['mounts/7_ride', ['idle', 'walk'], ['seat', 'body']],
  ['mounts/7_ride2', ['idle', 'walk'], []],
  ['monster/anybody', monster, []],
  ['monster/bat', [...monster, 'fly', 'idle_fly', 'take_off', 'landing', 'dragon_fire'], []],
  ['monster/T_Bs5006001', monster, ['releasepoint']],
  ['monster/crawler', monster, []],
  ['monster/rider_pale', monster, []],
  ['monster/tree_windfall', monster, []],
  ['monster/ore', ['idle', 'die'], []],
  ['monster/lock_struck', ['idle', 'appear', 'die'], []],
  ['effect/10019', ['animation', 'one_handed_tx'], []],
  ['effect/ray_fire', ['animation'], ['kongzhidian']],
  ['effect/dwarf_mage_yc', everything, hands],
  ['mapeffect/chuansong', ['animation'], []],
  ['other/anything', ['animation', 'animation01'], []],
  ['other/chuan', ['animation'], []],
  ['other/chushou_up', ['animation'], []],
  ['other/envoy_dwarf', ['animation'], []],
  ['other/box', ['animation', 'animation01', 'animation02'], []],
  ['other/ldj_choujiang', ['kuang_fg', 'jindutiao'], []],
  ['other/suo', ['open'], []],
])('%s has all actions and bones that the game uses', (path, animations, parts) => {
  const { skeleton, bones, slots, animations: own } = read(path);
  expect(Object.keys(own)).toEqual(expect.arrayContaining(animations));
  expect([...bones, ...slots].map(({ name }) => name)).toEqual(expect.arrayContaining(parts));
  expect(Math.min(skeleton.width, skeleton.height)).toBeGreaterThan(0);
});

const STATES = /^(idle|walk|fly|idle_fly|skill1|lian_chuo|lian_chuo_run)$/;

it.each([
  'player/human_warrior',
  'player/human_hunter',
  'player/human_rogue_ride',
  'mounts/7_ride',
  'mounts/winged_wolf_ride',
  ...['wolf', 'sprout', 'bat', 'ogre', 'tree', 'boss', 'crawler', 'rider', 'herb'].map((name) => `monster/${name}`),
])('%s moves without jumps', (path) => {
  const faults: string[] = [];
  for (const [action, { bones, slots }] of Object.entries(read(path).animations)) {
    for (const [name, tracks] of [...Object.entries(bones), ...Object.entries(slots)]) {
      for (const [track, keys] of Object.entries(tracks)) {
        const { time: start = 0, curve: _, ...first } = keys[0]!;
        const { time: _end, curve: __, ...last } = keys.at(-1)!;
        // Before its first keyframe a bone would stand in its default pose.
        if (start) faults.push(`${action}: ${name} ${track} starts late`);
        if (STATES.test(action) && JSON.stringify(first) !== JSON.stringify(last))
          faults.push(`${action}: ${name} ${track} doesn't end where it began`);
      }
    }
  }
  expect(faults).toEqual([]);
});

it('looks for different gear slots can be worn together', () => {
  const { skins } = read('player/dwarf_mage');
  const places = new Map<string, Set<string>>();
  for (const { name, attachments } of skins) {
    const [place, look] = name.split('/');
    if (look) places.set(place!, new Set([...(places.get(place!) ?? []), ...Object.keys(attachments)]));
  }
  expect([...places.keys()]).toEqual(['2', '3', '5', '8', '10', '11']);
  const slots = [...places.values()].flatMap((list) => [...list]);
  expect(slots).toEqual([...new Set(slots)]);
});

/** Largest figures, with the most parts. */
it.each([
  ['player/stonehorn_hunter', 512, 512],
  ['player/stonehorn_frost5', 512, 512],
  ['pifu/stonehorn_hunter', 2048, 1024],
  ['pifu/stonehorn_frost5', 2048, 1024],
])('%s takes no more memory than others', (path, width, height) => {
  expect(drawModel(path).atlas).toContain(`size: ${width}, ${height}\n`);
});

/*
 * Holds the text and models that the fund tab shows above its rewards. The view reads an entry by
 * the index of the selected tab, so the order here must stay that of the tabs. Only `actors` comes
 * from the scene options, because the view supplies the background itself.
 */
import type { SceneOptions } from '../widgets/animated-scene';

interface FundStage extends Pick<SceneOptions, 'actors'> {
  words: string;
}

/**
 * The same warrior at several sizes. The first fund uses three, from scale 0.62 to 1.3, each
 * further right and larger, like one hero growing.
 */
const warriorActor = (x: number, up: number, scale: number) => ({ model: 'player/human_warrior', x, up, scale });

/** Scene for each fund that shows what fills the fund: a text, and the models that appear. */
export const fundStages: readonly FundStage[] = [
  {
    words: 'Earn rewards by Lv up!',
    actors: [warriorActor(0.54, 24, 0.62), warriorActor(0.665, 34, 0.96), warriorActor(0.85, 44, 1.3)],
  },
  {
    words: 'Hunt Elite for dungeon tickets!',
    actors: [
      { model: 'monster/ogre2', x: 0.83, up: 30, scale: 0.98, looksLeft: true },
      { model: 'player/sylvan_hunter', x: 0.6, up: 24, scale: 1 },
    ],
  },
  {
    words: 'VALUE',
    actors: [
      { model: 'monster/chest_king', x: 0.82, up: 34, scale: 1.5, looksLeft: true },
      { model: 'player/dwarf_mage', x: 0.58, up: 24, scale: 1 },
    ],
  },
  {
    words: '',
    actors: [
      { model: 'pifu/human_harvest3', x: 0.62, up: 30, scale: 1.15, looksLeft: true },
      { model: 'player/tinker_rogue', x: 0.4, up: 26, scale: 1.1 },
    ],
  },
  {
    words: 'The more you eat, the more you get!',
    actors: [
      { model: 'monster/ogre', x: 0.82, up: 30, scale: 0.98, looksLeft: true },
      { model: 'player/dwarf_warrior', x: 0.6, up: 24, scale: 1 },
    ],
  },
];

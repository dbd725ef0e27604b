import { pictureNames } from '../../ui/kit/frames';
import { addSkins, type Fill, type Skin, shape, top } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const trackerPlate = (rim: string, fill: Fill, light: string): Skin => ({
  radius: 18,
  layers: [shape(color.ink9, 4), shape(rim, 2), shape(fill), top(2, light)],
});

const questsSkins = addSkins({
  trackerMain: trackerPlate(color.gold3, ['#26305AF0', '#1A2146F0'], '#5D6A9C'),
  tracker: trackerPlate('#6474A6', ['#26305AE0', '#1A2146E0'], '#5D6A9C'),
  footprint: {
    radius: 0,
    width: 10,
    height: 10,
    layers: [{ kind: 'path', d: 'M5 1A4 4 0 1 1 5 9A4 4 0 1 1 5 1Z', fill: '#A8946C' }],
  },
  trackerArrow: {
    radius: 0,
    width: 16,
    height: 24,
    layers: [{ kind: 'path', d: 'M3 3L12 12L3 21', line: color.gold1, size: 5 }],
  },
  /** Row of a quest that can be handed in. */
  trackerDone: trackerPlate(color.gold1, ['#23917DF5', '#0F625CF5'], '#7FE0C4'),
});

type QuestsSkins = typeof questsSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends QuestsSkins {}
}

/** Coins by the names that the game's texts use for them. */
const coinsByName = {
  renwu_icon_01: 'questMainBusy',
  renwu_icon_02: 'questMainDone',
  renwu_icon_03: 'questMainNew',
  renwu_icon_04: 'questSideBusy',
  renwu_icon_05: 'questSideDone',
  renwu_icon_06: 'questSideNew',
  renwu_icon_11: 'questMainLater',
  renwu_icon_14: 'questDailyNew',
  renwu_icon_15: 'questDailyDone',
  task_icon_main: 'questMainBusy',
  task_icon_branch: 'questSideBusy',
  task_icon_daily: 'questDailyBusy',
  task_icon_repeat: 'questDailyBusy',
} as const;
for (const [name, coin] of Object.entries(coinsByName)) pictureNames.add(name, coin);

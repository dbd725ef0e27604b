import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { MainScene } from '../../src/world/scene/main-scene';
import { ThingUser } from '../../src/world/things/thing-user';
import type { Scene, Show } from '../scene';
import { bareCrowd, crowd, loadModels, PLAYERS } from './walkers';

const COUNT = 40;
const MOUNT = 'mounts/meadow_unicorn';

const riderOf = (index: number): string => `player/${PLAYERS[index % PLAYERS.length]}`;

export function loadRiders(): Promise<unknown> {
  const sockets = [
    ['player', 'root/body/seat'],
    ['mount', 'root/body'],
  ];
  setTable(DataFileName.MountSystemData, [{ id: '1', resId: 'meadow_unicorn', isRide: 1, sockets }]);
  return loadModels([`${MOUNT}_ride`, `${MOUNT}_ride2`, ...PLAYERS.map((_, i) => `${riderOf(i)}_ride`)]);
}

const ride = crowd(COUNT, COUNT, riderOf, (thing) => {
  thing.setAttValue(NET_ATT.net_mountId, 1);
  if (thing instanceof ThingUser) thing.onRideMount();
});

/** In the game no other world with its map is drawn behind theirs. */
function ours(): Show {
  const { node: world } = MainScene.instance!;
  const show = ride();
  world.renderable = false;
  const end = () => {
    show.end();
    world.renderable = true;
  };
  return { ...show, end };
}

/** Each is a mount, a rider and what of the mount is drawn over him; the body on foot must cost nothing. */
export const riders: Scene = {
  name: '40 riders',
  limit: 1.35,
  ours,
  // Only the three models: names and weapons are ours to carry.
  bare: bareCrowd(COUNT, (index) => [`${MOUNT}_ride`, `${riderOf(index)}_ride`, `${MOUNT}_ride2`], false),
};

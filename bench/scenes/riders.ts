import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { MainScene } from '../../src/world/scene/main-scene';
import { ThingUser } from '../../src/world/things/thing-user';
import type { Scene, Show } from '../scene';
import { loadModels, openBareWalkers, openWalkers, PLAYERS } from './walkers';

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

const openRiders = openWalkers(COUNT, COUNT, riderOf, (thing) => {
  thing.setAttValue(NET_ATT.net_mountId, 1);
  if (thing instanceof ThingUser) thing.onRideMount();
});

/** Hides the main scene, as in the game no second world is drawn behind the riders. */
function openGameVersion(): Show {
  const { node: world } = MainScene.instance!;
  const show = openRiders();
  world.renderable = false;
  const end = () => {
    show.end();
    world.renderable = true;
  };
  return { ...show, end };
}

/**
 * Each rider consists of a mount, a rider, and the part of the mount that covers the rider. The hidden body on foot
 * must cost nothing.
 */
export const riders: Scene = {
  name: '40 riders',
  limit: 1.35,
  ours: openGameVersion,
  // The bare version has only these three models, without names and weapons.
  bare: openBareWalkers(COUNT, (index) => [`${MOUNT}_ride`, `${riderOf(index)}_ride`, `${MOUNT}_ride2`], false),
};

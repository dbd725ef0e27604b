/*
 * Importing this module fills the pool manager with one factory per name, and the two names ending
 * in `UI` build the same classes as their counterparts, but with `isArena` set, so arena heads get
 * pools of their own.
 */
import { pools } from '../../core/content/pool-manager';
import { make } from '../../engine/make';
import { HeadCollect } from './head-collect';
import { HeadFollower } from './head-follower';
import { HeadMonster } from './head-monster';
import { HeadNpc } from './head-npc';
import { HeadPlayer } from './head-player';

pools.add('HeadPlayer', { create: () => new HeadPlayer() });
pools.add('HeadPlayerUI', { create: () => make(HeadPlayer, { isArena: true }) });
pools.add('HeadFollower', { create: () => new HeadFollower() });
pools.add('HeadFollowerUI', { create: () => make(HeadFollower, { isArena: true }) });
pools.add('HeadMonster', { create: () => new HeadMonster() });
pools.add('HeadNpc', { create: () => new HeadNpc() });
pools.add('HeadCollect', { create: () => new HeadCollect() });

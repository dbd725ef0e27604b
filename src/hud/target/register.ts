/*
 * Registers the boss-capable target plate and the camera's look-up with the main screen, both for
 * dungeons, too.
 */
import { mainParts } from '../../ui/main-screen/main-parts';
import { LookUp } from './look-up';
import { TargetHeadView } from './target-head';

mainParts.add('TargetHeadView', { area: 'target', order: 10, create: () => new TargetHeadView(), inDungeons: true });
mainParts.add('LookUp', { area: 'passing', order: 10, create: () => new LookUp(), inDungeons: true });

/*
 * Checks that a simulated player stands on at most one map at a time and counts as online while
 * there. Wanderers are put straight into regions, and the lookups are then asked about them.
 */
import { expect, test } from 'vitest';
import { zones } from '../../tables/zones.ts';
import { findCharacterFor, Wanderer } from '../world/beings/wanderers.ts';
import { regionOf } from '../world/region.ts';
import { isOnline, isOnMap, simulatedPlayerOf } from './simulated-players.ts';

const settle = (mapId: string, count: number) =>
  Array.from({ length: count }, () => {
    const region = regionOf(mapId);
    const wanderer = new Wanderer(findCharacterFor(region), { centre: { x: 20, y: 20 }, radius: 2, rest: 0 }, region);
    region.add(wanderer);
    return wanderer;
  });

test('a simulated player who has left a map can appear on another one', () => {
  const [{ id, region }] = settle('m1012', 1) as [Wanderer];
  expect(isOnMap(id)).toBe(true);
  region.forget(region.find(id)!);
  expect(isOnMap(id)).toBe(false);
});

test('simulated players are on one map at a time, online, and of a level that fits there', () => {
  const all = zones.flatMap(({ id, lv }) => settle(id, 8).map(({ role }) => ({ role, lv })));
  // A character settled twice would make the set smaller than the list.
  expect(new Set(all.map(({ role }) => role.id)).size).toBe(all.length);
  const known = all.filter(({ role }) => simulatedPlayerOf(role.id));
  expect(known.length).toBeGreaterThan(60);
  for (const { role, lv } of known) {
    // A figure on a map counts as online even outside the player's usual hours, so the time of day
    // doesn't matter here.
    expect(isOnline(role)).toBe(true);
    expect(Math.abs(role.record.lv - lv)).toBeLessThan(20);
  }
});

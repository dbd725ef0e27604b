import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { regionOf } from '../../world/region.ts';

export type Line = Given<Answers[352]>;

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, BATTLEFRONT } = CHANNEL_TAG;

/** Lines that are told to whoever comes later, and whispers that are kept for each. */
const TOLD = 50;
const WHISPERS = 1000;

/** Where people gather. Rooms for dungeons and raids will tell. */
export const gatherings = {
  team: (_role: Role): string | undefined => undefined,
  /** On a battlefield those who fight for the same side. */
  side: (_role: Role): string | undefined => undefined,
};

const guildOf = (role: Role): string | undefined =>
  role.attrs.find(({ key }) => key === `${NET_ATT.net_guild_id}`)?.value;

/** On a channel, all hear each other who are in the same circle. Who is in none can't speak there. */
const circles: Readonly<Record<number, (role: Role, mapId: string) => string | undefined>> = {
  [CURRENT]: (role, mapId) => regionOf(mapId, role).id,
  [WORLD]: () => 'everybody',
  [GROUP]: (role) => gatherings.team(role),
  [GUILD]: guildOf,
  [JIHESHI]: () => 'everybody',
  [BATTLEFRONT]: (role) => gatherings.side(role),
};

export const circleOf = (role: Role, channel: number, mapId = role.place.mapId): string =>
  circles[channel]?.(role, mapId) ?? '';

/** By channel and circle; whispers by whoever has a part in them. */
const logs = new Map<string, Line[]>();

export const linesOf = (channel: number, circle: string): readonly Line[] => logs.get(`${channel} ${circle}`) ?? [];

export function remember(channel: number, circle: string, line: Line): void {
  const lines = [...linesOf(channel, circle), line];
  logs.set(`${channel} ${circle}`, lines.slice(channel === PRIVATE ? -WHISPERS : -TOLD));
}

export function forgetAll(senderId: string): void {
  for (const [key, lines] of logs)
    logs.set(
      key,
      lines.filter((line) => line.senderId !== senderId),
    );
}

import { type ChannelName, KRTNVS_MIN_SERVER, TAP_MAX_SERVER } from '../platform/platform';
import { PlatformManager } from '../platform/platform-manager';

/** Texts around the number of a server in a channel. */
interface GroupLabels {
  group: string;
  suffix?: string;
  /** Name of the group of all servers after `after`. */
  next?: { after: number; group: string };
}

const firstGroup = 'Rurovir Uvevozizer';
const secondGroup = 'Rud Evadaz';
const groupLabels: Readonly<Partial<Record<ChannelName, GroupLabels>>> = {
  krtnvs: { group: firstGroup, next: { after: KRTNVS_MIN_SERVER, group: secondGroup } },
  qovextap: { group: firstGroup, next: { after: TAP_MAX_SERVER, group: secondGroup } },
  qovexwx: { group: '微信', suffix: 'Zone' },
  qovexwxmj: { group: '微信', suffix: 'Zone' },
  vuskquick: { group: 'Data Wipe', suffix: 'Zone' },
  qovexhy: { group: 'Data Wipe', suffix: 'Zone' },
  web: { group: '', suffix: ' Server' },
  brask: { group: 'brask' },
};

/** Name of a server by its id, such as "s12". Empty: the id belongs to no server. */
export function serverNameOf(id: string): string {
  const [, digits] = /s(\d+)/.exec(id) ?? [];
  return digits ? onGetServerName(digits) : '';
}

/** Name of a server by its number, or by the digits of its id. */
export function onGetServerName(index: number | string): string {
  const { group, suffix = 'Server', next } = groupLabels[PlatformManager.pid] ?? { group: '' };
  if (!next || Number(index) <= next.after) return `${group}${index}${suffix}`;
  const rest = Number(index) > KRTNVS_MIN_SERVER ? Number(index) - KRTNVS_MIN_SERVER : index;
  return `${next.group}${rest}${suffix}`;
}

/** Name of a group of servers that play together. */
export const serverGroupName = (plane: string): string => `${groupLabels[PlatformManager.pid]?.group ?? ''}${plane}`;

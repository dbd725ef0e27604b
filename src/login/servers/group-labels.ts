import { type ChannelName, KRTNVS_MIN_SERVER, TAP_MAX_SERVER } from '../platform/platform';
import { PlatformManager } from '../platform/platform-manager';

interface Labels {
  group: string;
  suffix?: string;
  /** The group of all servers behind this one. */
  next?: { after: number; group: string };
}

const first = 'Rurovir Uvevozizer';
const second = 'Rud Evadaz';
const labels: Readonly<Partial<Record<ChannelName, Labels>>> = {
  krtnvs: { group: first, next: { after: KRTNVS_MIN_SERVER, group: second } },
  qovextap: { group: first, next: { after: TAP_MAX_SERVER, group: second } },
  qovexwx: { group: '微信', suffix: 'Zone' },
  qovexwxmj: { group: '微信', suffix: 'Zone' },
  vuskquick: { group: 'Data Wipe', suffix: 'Zone' },
  qovexhy: { group: 'Data Wipe', suffix: 'Zone' },
  web: { group: '', suffix: ' Server' },
  brask: { group: 'brask' },
};

/** The same by its id, such as "s12"; empty: there is no such server. */
export function serverNameOf(id: string): string {
  const [, digits] = /s(\d+)/.exec(id) ?? [];
  return digits ? onGetServerName(digits) : '';
}

/** What a server is called among those that play together, by its number or the digits of its id. */
export function onGetServerName(index: number | string): string {
  const { group, suffix = 'Server', next } = labels[PlatformManager.pid] ?? { group: '' };
  if (!next || Number(index) <= next.after) return `${group}${index}${suffix}`;
  const rest = Number(index) > KRTNVS_MIN_SERVER ? Number(index) - KRTNVS_MIN_SERVER : index;
  return `${next.group}${rest}${suffix}`;
}

/** The name of a whole group of them. */
export const groupNameOf = (plane: string): string => `${labels[PlatformManager.pid]?.group ?? ''}${plane}`;

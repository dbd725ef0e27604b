/** Channels through which the game is published, as tables and messages name them. */
export const PLATFORM = {
  qovextap: 'qovextap',
  qovexwx: 'qovexwx',
  qovexwxmj: 'qovexwxmj',
  qovexhy: 'qovexhy',
  qovexalipay: 'qovexalipay',
  qovexdxmj: 'qovexdxmj',
  qovexoppo: 'qovexoppo',
  qovexvivo: 'qovexvivo',
  qovexzhibo: 'qovexzhibo',
  vuskquick: 'vuskquick',
  xiaomiquick: 'xiaomiquick',
  krtnvs: 'krtnvs',
  vellicorn: 'vellicorn',
} as const;

/**
 * Name of a channel. "web" is the build for browsers, "brask" the build in which developers choose server and account.
 */
export type ChannelName = keyof typeof PLATFORM | 'web' | 'brask';

/**
 * Last server of the first group in the two channels with a second one. A multiple of 20, so that no range in the
 * server list contains both groups.
 */
export const KRTNVS_MIN_SERVER = 100;
export const TAP_MAX_SERVER = 100;

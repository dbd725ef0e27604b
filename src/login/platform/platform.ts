/** The channels through which the game is published, as tables and messages name them. */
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

/** "web" is the build that belongs to no host, "brask" the one in which developers choose server and account themselves. */
export type ChannelName = keyof typeof PLATFORM | 'web' | 'brask';

/** Where the first group of servers ends. A multiple of 20, so that no range of the list has servers of both. */
export const KRTNVS_MIN_SERVER = 100;
export const TAP_MAX_SERVER = 100;

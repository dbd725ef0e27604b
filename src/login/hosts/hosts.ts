import { version } from '../../../package.json';
import type { ChannelName } from '../platform/platform';
import { alipay } from './alipay';
import { browser } from './browser';
import type { Host } from './host';
import { huawei } from './huawei';
import { android, ios } from './native';
import { oppo, vivo, xiaomi } from './quick-games';
import { bytedance, wechat } from './sdk';

const adapters = { wechat, alipay, bytedance, huawei, xiaomi, oppo, vivo, android, ios };

export type HostApis = { [Id in keyof typeof adapters]: Parameters<(typeof adapters)[Id]>[0] };

interface BuildSettings {
  apis: Partial<HostApis>;
  channel: ChannelName;
  version: string;
  /** Public key for the signatures of updates: SPKI in base64. */
  updateKey: string;
  /** Whether the performance statistics are visible from the start. */
  isLocalDebug: boolean;
}

/** Settings of this build. A build for a host app fills in the functions of that host before anything else runs. */
export const build: BuildSettings = { apis: {}, channel: 'web', version, updateKey: '', isLocalDebug: false };

/** Returns the adapter for the host of this build. Without a host, the game runs in a browser. */
export function makeHost(): Host {
  const id = (Object.keys(adapters) as (keyof HostApis)[]).find((id) => build.apis[id]);
  return id ? (adapters[id] as (api: unknown) => Host)(build.apis[id]) : browser();
}

export const isNativeBuild = (): boolean => Boolean(build.apis.android ?? build.apis.ios);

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

interface Build {
  apis: Partial<HostApis>;
  channel: ChannelName;
  version: string;
  /** The public key of whoever publishes updates: SPKI in base64. */
  updateKey: string;
  /** Shows from the start how fast it runs. */
  isLocalDebug: boolean;
}

/** What a build is made for. A build for a host fills in that host's functions, before anything else runs. */
export const build: Build = { apis: {}, channel: 'web', version, updateKey: '', isLocalDebug: false };

/** Without the functions of another host the game runs in a browser. */
export function makeHost(): Host {
  const id = (Object.keys(adapters) as (keyof HostApis)[]).find((id) => build.apis[id]);
  return id ? (adapters[id] as (api: unknown) => Host)(build.apis[id]) : browser();
}

export const isNativeBuild = (): boolean => Boolean(build.apis.android ?? build.apis.ios);

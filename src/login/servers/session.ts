import { PlatformManager } from '../platform/platform-manager';
import type { ServerInfo } from './server-info';

/** Stores what a server's answer says about the account and the client. */
export function acceptSession({ code, accountId, clientExt, clientExt3 }: ServerInfo): void {
  if (code) PlatformManager.token = code;
  if (accountId) PlatformManager.accountId = accountId;
  PlatformManager.clientUpdatePid = '';
  if (clientExt !== undefined) readClientExt(clientExt);
  if (clientExt3) PlatformManager.platformReview = PlatformManager.platformReview_native = clientExt3 === '1';
}

/**
 * Reads which configuration or updates the client gets: "dataver=100@…", or a single word whose meaning depends on the
 * platform.
 */
export function readClientExt(text: string): void {
  if (text.includes('?') || text === '/') return;
  const parts = text.split('@');
  if (parts.length > 1) {
    const version = parts.find((part) => part.startsWith('dataver='));
    if (version) PlatformManager.bunderVer = version.slice('dataver='.length);
  } else if (PlatformManager.isMiniGame()) PlatformManager.bunderVer = text;
  else PlatformManager.clientUpdatePid = text;
}

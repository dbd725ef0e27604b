/*
 * Implements the services through which the rest of the game leaves a scene, logs out or starts
 * anew. Nearly all of them end in `leaveGameFor`, which drops the connection, sets how the next
 * scene enters and loads it. The module-level flag `isLeaving` lets one change run at a time.
 */
import { provideServices } from '../../core/declare-services';
import { GlobalConfig } from '../../core/global-config';
import { services } from '../../core/services';
import { report } from '../../engine/report';
import { loadScene, type SceneName } from '../../engine/scenes';
import { storage } from '../../engine/storage';
import { NetClient } from '../../net/net-client';
import { netServices } from '../../net/services';
import { PlatformManager } from '../platform/platform-manager';
import { showToast } from './toast';

let isLeaving = false;

/**
 * Closes the connection and opens another scene. Further calls during the change do nothing. With `roleId` that
 * character enters the game again at once.
 */
function leaveGameFor(scene: SceneName, before?: () => void, roleId = ''): void {
  if (isLeaving) return;
  isLeaving = true;
  // Runs behind the guard, so a repeated call can't log out twice, and before the new scene loads,
  // so that scene finds the changed session.
  before?.();
  NetClient.destroyInstance();
  // With 'r1' the type is 1 and the character is kept; with an empty id it is -1 and none is
  // selected.
  GlobalConfig.reconnectType = roleId ? 1 : -1;
  GlobalConfig.selectedRoleId = roleId;
  loadScene(scene)
    .catch((error) => report(`scene "${scene}"`, error))
    .finally(() => {
      // Cleared after a failed load too, otherwise the player could never leave again.
      isLeaving = false;
    });
}

function logout(leave = true, switchAccount = false): void {
  const end = () => {
    PlatformManager.host.logout(switchAccount);
    PlatformManager.resetData();
  };
  // Switching accounts leaves the scene even if `leave` is false. Without either, only the session
  // ends and the connection stays open.
  if (leave || switchAccount) leaveGameFor(PlatformManager.host.isNative ? 'native-login' : 'zoneServer', end);
  else end();
}

function selectServer(enter = false, choose = false): void {
  if (PlatformManager.isLocalTest()) {
    leaveGameFor('loginTest', PlatformManager.resetData);
    return;
  }
  // The flags are set inside the callback, so a call that is ignored during another change doesn't
  // alter them.
  leaveGameFor('zoneServer', () => {
    if (enter) PlatformManager.askAutoEnter();
    PlatformManager.choosesServer = choose;
  });
}

/** Deletes all files that were downloaded since the game was installed. */
function fixGame(restart = true): void {
  PlatformManager.host.native?.deleteDownloads();
  storage.remove('lastupdatever');
  if (restart) PlatformManager.host.restart();
}

provideServices(services, {
  gameRelogin: () => leaveGameFor('relogin'),
  selectRole: () => leaveGameFor('main'),
  selectServer,
  logout,
  fixGame,
  linkAccount: (provider) => PlatformManager.host.linkAccount?.(provider),
  showCService: () => PlatformManager.host.customerService?.(),
  showToast,
});

provideServices(netServices, {
  account() {
    const { token, accountId, pid, serverId } = PlatformManager;
    return { token, accountId, pid, serverId };
  },
  // The id is read before `leaveGameFor` overwrites it, which brings the same character back.
  loginAnew: () => leaveGameFor('main', undefined, GlobalConfig.selectedRoleId),
});

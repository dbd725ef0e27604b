import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { HttpUtils } from '../../net/http-utils';
import { MsgId, type RequestBody } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PlatformManager } from '../platform/platform-manager';

/** Creates a character. After a success, `done` also gets the character's id. */
export function createRole(wish: RequestBody<2>, done: (code: number, id?: string) => void): void {
  const known = new Set(GlobalConfig.selectedRoleList.map(({ id }) => id));
  NetClient.sendMsgCallBack(MsgId.C2S_2, wish, (body, code) => {
    const role = body?.players.find(({ id }) => !known.has(id));
    if (code === 0 && body && role) {
      GlobalConfig.selectedRoleList = body.players;
      // Stored already now, so that players who leave before they enter the game find the character again.
      PlatformManager.host.remember?.(GameUtils.getRealName(role.name), PlatformManager.serverName);
      rememberServer();
      PlatformManager.sendActionNode('CreateRole', {
        Role_ID: role.id,
        RoleName: role.name,
        RoleLevel: role.lv || 1,
        GameRolePower: '0',
        vocation: role.vocation,
        sex: role.sex,
      });
    }
    done(code, role?.id);
  });
}

/** Stores the current server as the one with which the account's next visit begins. */
export function rememberServer(): void {
  const address = PlatformManager.getSaveSvrUrl();
  if (address) HttpUtils.requestByGet(address + PlatformManager.serverIndex);
}

/*
 * Answers the client's request for a character's privileges, and adds a tryout that appends one
 * more by its number.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { privilegesOf } from '../characters/privileges.ts';
import { on } from '../server/handlers.ts';
import { addTryout } from '../world/tryouts.ts';

on(MsgId.C2S_494, ({ role }) => ({ list: [...privilegesOf(role)] }));

const desc = '2: alone among partners; 3: free flights; 4: more of the realm, and of raids';
addTryout('privilege', 'Privilege', desc, ({ role }, [id]) => {
  const zunxiangInfo = { list: [...privilegesOf(role), { intValue: Number(id), intValue2: 0 }] };
  // Other fields of the extension are kept; only `zunxiangInfo` is replaced.
  role.extension = { ...role.extension, zunxiangInfo };
  role.player?.push(MsgId.S2C_494, zunxiangInfo);
});

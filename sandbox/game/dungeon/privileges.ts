import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addTryout } from '../world/tryouts.ts';

/** The last one counts in raids, too. */
export const PRIVILEGE = { SOLO: 2, FLIGHTS: 3, REALM: 4 } as const;

const listOf = ({ extension }: Role) => extension.zunxiangInfo?.list ?? [];

export const hasPrivilege = (role: Role, id: number): boolean => listOf(role).some(({ intValue }) => intValue === id);

on(MsgId.C2S_494, ({ role }) => ({ list: [...listOf(role)] }));

const desc = '2: alone among partners; 3: free flights; 4: more of the realm, and of raids';
addTryout('privilege', 'Privilege', desc, ({ role }, [id]) => {
  const zunxiangInfo = { list: [...listOf(role), { intValue: Number(id), intValue2: 0 }] };
  role.extension = { ...role.extension, zunxiangInfo };
  role.player?.push(MsgId.S2C_494, zunxiangInfo);
});

import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import { killOf } from '../../combat/kills.ts';
import { addTryout } from '../../world/tryouts.ts';
import { partnersOf } from './halls.ts';
import { alone, enter, runOf } from './runs.ts';

const MOST = 4;

addTryout('run', 'Dungeon', 'A map such as f1001 or f2001, and how many companions, up to four', (self, args) => {
  const [mapId = 'f1001', count] = args;
  const fellows = partnersOf(self.role).slice(0, Math.min(Number(count) || 0, MOST));
  enter({ ...alone(self.role, mapId), fellows });
});

addTryout('clear', 'Clear', 'The bosses of your dungeon up to that one fall', (self, [count]) => {
  const run = runOf(self.role);
  const last = run?.halls.findIndex(({ boss }) => boss && boss === run.bosses[Number(count) - 1]) ?? -1;
  for (const monster of run?.halls.slice(0, last + 1).flatMap(({ living }) => living) ?? []) {
    monster.setDead(true);
    moments.strikesDown.tell(killOf(monster));
  }
});

addTryout(
  'privilege',
  'Privilege',
  '2: alone among partners; 3: free flights; 4: more of the realm',
  ({ role }, [id]) => {
    const list = [...(role.extension.zunxiangInfo?.list ?? []), { intValue: Number(id), intValue2: 0 }];
    role.extension = { ...role.extension, zunxiangInfo: { list } };
    role.player?.push(MsgId.S2C_494, { list });
  },
);

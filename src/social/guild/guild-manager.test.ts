import { create } from '@bufbuild/protobuf';
import { beforeEach, expect, test, vi } from 'vitest';
import { BangPaiInfoChangeRespSchema, ShowBangPaiInfoRespSchema } from '../../../proto/generated/index';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SingletonManager } from '../../core/start/singleton';
import type { Answers } from '../../net/message-proto';
import { GuildManager } from './guild-manager';

const told = vi.fn();
EventCenter.instance.on(EventType.FAMILY_LV_CHANGE, () => told('level'));
EventCenter.instance.on(EventType.FAMILY_INFO, () => told('record'));

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  const record = create(ShowBangPaiInfoRespSchema, { lv: 4, money: 900, count: 12, auto: 1, rank: 4 });
  GuildManager.getInstance().hearRecord(record as unknown as Answers[233]);
  told.mockClear();
});

test.each<[news: object, after: object, told: string[]]>([
  [{ money: 500 }, { lv: 4, money: 500, count: 12 }, ['record']],
  [{ lv: -1, money: 0 }, { lv: 4, money: 0 }, ['record']],
  [{ lv: 5 }, { lv: 5, money: 900 }, ['level', 'record']],
  [{ auto: 0 }, { auto: 0, rank: 4 }, ['record']],
])('%o changes nothing else', (news, after, events) => {
  const body = create(BangPaiInfoChangeRespSchema, news);
  GuildManager.getInstance().hearChange(body as unknown as Answers[234]);
  expect(GuildManager.getGuildInfo()).toMatchObject(after);
  expect(told.mock.calls.flat()).toEqual(events);
});

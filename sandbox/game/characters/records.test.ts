import { expect, it } from 'vitest';
import { GlobalData } from '../../../src/core/record/global-data';
import { NET_ATT } from '../../../src/core/record/net-att';
import { NetDataManager } from '../../../src/core/record/net-data-manager';
import { DataFileName } from '../../../src/core/tables/data-file-name';
import { setTable } from '../../../src/core/tables/testing';
import { loginExtension, loginRecord } from './records';

it('gives the client a character to play with', () => {
  setTable(DataFileName.CreatePlayerData, [{ race: '2', lierenRes: 'sylvan_hunter' }]);
  const { playerData } = GlobalData;
  playerData.init(loginRecord);
  NetDataManager.initMainData(loginRecord);
  playerData.initOther(loginExtension);

  expect(playerData).toMatchObject({
    name: 'Ava',
    level: 12,
    camp: 1,
    gm: 1,
    money: 12500,
    bindGold: 1500,
    moveSpeed: 250,
    atkSpeed: 1500,
    bagNum: 60,
  });
  expect(GlobalData.selfId).toBe(loginRecord.id);
  expect(GlobalData.getPlayerValue(NET_ATT.net_currHp)).toBe(1320);
  expect(GlobalData.getPlayerValue(NET_ATT.net_resData)).toBe('player/sylvan_hunter');
});

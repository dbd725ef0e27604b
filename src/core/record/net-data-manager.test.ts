import { beforeEach, describe, expect, it } from 'vitest';
import { DataFileName } from '../tables/data-file-name';
import { setTable } from '../tables/testing';
import { GlobalData } from './global-data';
import { NET_ATT } from './net-att';
import { NetData } from './net-data';
import { NetDataManager, type PlayerInView } from './net-data-manager';

beforeEach(() => GlobalData.destroy());

describe('an attribute from the server', () => {
  const { net_speed, net_atkSpeed, net_jiSu, net_spine_rate, net_guild_id, net_lv } = NET_ATT;

  it.each([
    [net_speed, '250', net_speed, 2.5, 2.5],
    [net_atkSpeed, '1.2', net_atkSpeed, 1200, 1.2],
    [net_jiSu, '0.3', net_spine_rate, 1.3, 1.3],
    [net_jiSu, '1.5', net_spine_rate, 2, 2],
    [net_guild_id, '12', net_guild_id, '12', '12'],
    [net_lv, '12', net_lv, 12, 12],
  ])('%d = %s gives %d = %s for the player, %s for others', (key, value, read, own, others) => {
    const bag = new NetData();
    NetDataManager.parseData([{ key, value }]);
    NetDataManager.parseEyeUserData([{ key: String(key), value }], bag);
    expect([GlobalData.getPlayerValue(read), bag.getValue(read)]).toEqual([own, others]);
  });

  it('changes `playerData` only if it belongs to the player', () => {
    NetDataManager.parseData([{ key: net_lv, value: '5' }]);
    NetDataManager.parseData([{ key: net_lv, value: '60' }], new NetData());
    expect(GlobalData.playerData.level).toBe(5);
  });
});

describe('a player who comes into sight', () => {
  const playerMsg = { id: 'p2', name: 's1.Bob', speed: 20000, death: 0, pifuId: '' } as PlayerInView['playerMsg'];
  const appearance: PlayerInView = {
    playerMsg,
    masterName: '',
    reliveTime: 0,
    currEquipUse: 2,
    equipList: [{ tempId: 'E1', huanHEquipId: 'E9' }, { tempId: 'E2' }],
    cpEquipList: [undefined, { tempId: 'E4' }],
  };

  it.each([
    [2, { zhu: 'E1', fu: 'E2', looks: ['E9', 'E2'] }],
    [3, { zhu: '', fu: 'E4', looks: ['', 'E4'] }],
  ])('has the weapons of the worn set %d, whatever they look like', (currEquipUse, weapons) => {
    const bag = NetDataManager.createByEyeUser({ ...appearance, currEquipUse });
    expect(bag.getValue(NET_ATT.net_weapon)).toEqual(weapons);
    expect([bag.getValue(NET_ATT.net_name), bag.getValue(NET_ATT.net_speed)]).toEqual(['Bob', 200]);
  });

  it('has the model of the outfit if the tables contain it', () => {
    setTable(DataFileName.PiFuData, [{ id: 'frost', type: 0, avatarIcon: 'frost_mage' }]);
    setTable(DataFileName.PiFuAdvenData, [{ key: 'frost_3', id: 'frost', type: 0, avatarSpine: 'frost_mage3' }]);
    const models = ['frost', 'frost_3', 'lost'].map((pifuId) => {
      const bag = NetDataManager.createByEyeUser({ ...appearance, playerMsg: { ...playerMsg, pifuId } });
      return [bag.getValue(NET_ATT.net_skin_type), bag.getValue(NET_ATT.net_resData)];
    });
    expect(models).toEqual([
      [0, 'player/frost_mage'],
      [0, 'player/frost_mage3'],
      [undefined, undefined],
    ]);
  });

  it('has whole seconds until the revival', () => {
    const seconds = [2499, 2500].map((reliveTime) =>
      NetDataManager.createByEyeUser({ ...appearance, reliveTime }).getNumber(NET_ATT.net_relive_lastTime),
    );
    expect(seconds).toEqual([2, 3]);
  });
});

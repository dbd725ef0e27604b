import { OtherMoneyType } from '../../core/constants/codes';

/** Keys of the merchant's shops: main type and subtype. */
export const shenMiTab = {
  TUANBEN_TAB1: '1_1',
  TUANBEN_TAB2: '1_2',
  TUANBEN_TAB3: '1_3',
  MIJING_TAB1: '2_1',
  ZHANLING_TAB1: '3_1',
} as const;

export const SM_TAB_MAINTYPE = { TUANBEN_TYPE: 1, MIJING_TYPE: 2 } as const;

/** Currency of each shop. */
export const shopCurrency: Readonly<Record<string, number>> = {
  [shenMiTab.TUANBEN_TAB1]: OtherMoneyType.shenmi_tb_1,
  [shenMiTab.TUANBEN_TAB2]: OtherMoneyType.shenmi_tb_2,
  [shenMiTab.TUANBEN_TAB3]: OtherMoneyType.shenmi_tb_3,
  [shenMiTab.MIJING_TAB1]: OtherMoneyType.mijing_tb_1,
  [shenMiTab.ZHANLING_TAB1]: OtherMoneyType.zhanling_tb_1,
};

/** Name of the unlock condition that a raid has been cleared. */
export const RAID_CLEARED_CONDITION = 'checkGroupMapFinish';

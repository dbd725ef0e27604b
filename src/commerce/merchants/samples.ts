/*
 * Gives sample arguments for the merchant dialogs listed here, with one array entry for each way
 * to open a dialog.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { ArticleState } from './merchant-goods';

const sampleCounts = { type: -1, countweek: -1, count: 5, monthCount: -1, currentPeriodLimit: -1, openStatus: 1 };
/**
 * `changes` is spread last and so wins: `3_1_2` gets `count` -1 and `currentPeriodLimit` 3 instead
 * of 5 and -1.
 */
const sampleArticle = (itemId: string, changes = {}) => ({ itemId, ...sampleCounts, ...changes }) as ArticleState;

samples.add(DialogName.MainCityShopDlg, () => [undefined, { tab: 1 }, { tab: 2 }]);
samples.add(DialogName.ShenMiBuyDlg, () => [sampleArticle('2_1_1')]);
samples.add(DialogName.ZhanlingShopBuyDlg, () => [sampleArticle('3_1_2', { count: -1, currentPeriodLimit: 3 })]);
samples.add(DialogName.ShengWangShopDlg, () => [10011, 10012]);
samples.add(DialogName.ShengWangShopBuyDlg, () => [{ shopId: '10012_I0010011' }]);

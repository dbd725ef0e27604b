/*
 * Checks the percentage that the experience line shows. The constant and the attributes are set
 * before the line is created, because it reads them as it loads.
 */
import { expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { ExperienceLine } from './experience-line';

// With nothing needed, the line divides by 1 and shows 0%. Any spirit replaces the experience: 50
// / 200 is 25%, and 900 / 200 is capped at 100%.
test.each([
  { what: 'nothing yet', exp: 0, most: 0, spirit: 0, shown: '0%' },
  { what: 'a third of a level', exp: 100, most: 300, spirit: 0, shown: '33.33%' },
  { what: 'a pool of spirit', exp: 100, most: 300, spirit: 50, shown: '25%' },
  { what: 'a pool that runs over', exp: 100, most: 300, spirit: 900, shown: '100%' },
])('shows $what', ({ exp, most, spirit, shown }) => {
  setTable(DataFileName.ConstantData, [{ key: 'spiritMaxExp', value: '200' }]);
  const { netData } = GlobalData.playerData;
  netData.setValue(NET_ATT.net_exp, exp);
  netData.setValue(NET_ATT.net_maxExp, most);
  netData.setValue(NET_ATT.net_spiritExp, spirit);
  const line = new ExperienceLine();
  stage.addChild(line.node);
  expect(line.expVal.text).toBe(shown);
  line.destroy();
});

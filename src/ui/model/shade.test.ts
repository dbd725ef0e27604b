import { afterEach, expect, test } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { Shade } from './shade';
import { modelFiles, passSeconds, serveModels } from './testing';
import { UserModelComp } from './user-model-comp';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('a shade stands in place of a figure only while its model is loading', async () => {
  serveModels(modelFiles('player/dwarf_hunter', { idle: 1 }));
  setTable(DataFileName.CreatePlayerData, [{ race: '3', lierenRes: 'dwarf_hunter' }]);
  const figure = UserModelComp.create(stage);
  const hunter = { playerMsg: { race: 3, vocation: VOCATION.HUNTER } };
  const seen = () =>
    figure.node.nodes.filter(({ alpha, components: [one] }) => one instanceof Shade && alpha > 0).length;

  figure.showPlayer(hunter);
  expect(seen()).toBe(0);
  passSeconds(0.5);
  expect(seen()).toBe(1);
  await waitForFiles();
  passSeconds(0.5);
  expect(seen()).toBe(0);

  figure.clearFigure();
  expect(figure.skeleton.data).toBeUndefined();
  figure.showPlayer(hunter);
  expect(figure.skeleton.data).toBeDefined();
  passSeconds(0.5);
  expect(seen()).toBe(0);

  figure.clearFigure();
  figure.showPlayer({ playerMsg: { race: 3, vocation: VOCATION.MAGE } });
  const shade = figure.node.nodes.find(({ components: [one] }) => one instanceof Shade)!;
  // The shade stands on the feet of the figure, whose origin has moved with the first model.
  expect(stage.toLocal({ x: 80, y: 240 }, shade)).toEqual(stage.toLocal(figure.node.pivot, figure.node));
  await waitForFiles();
  passSeconds(0.5);
  expect(seen()).toBe(0);
});

/*
 * Follows nodes of one registered kind through the pool: prepared, handed out, returned, and
 * destroyed with it. The static methods of PoolManager use the instance that is on the stage. The
 * first test destroys that instance at its end, so the second runs without a pool.
 */
import { expect, test, vi } from 'vitest';
import { Component } from '../../engine/component';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { PoolManager, pools } from './pool-manager';

class Cell extends Component {
  unuse = vi.fn();
}
pools.add('ItemCell', { create: () => new Cell(), prepare: 2 });

const open = () => stage.addChild(new PoolManager().node);

test('nodes are reused, and destroyed with the scene', () => {
  const before = Node.count;
  const pool = open();
  PoolManager.getInstance()!.initPool(() => {});
  // The pool's own node plus the two prepared cells.
  expect(Node.count).toBe(before + 3);

  const list = new Node();
  PoolManager.createItemByCount(list, 5, 'ItemCell');
  const cells = list.nodes;
  PoolManager.createItemByCount(list, 3, 'ItemCell');
  expect(list.nodes).toEqual(cells.slice(0, 3));
  expect(cells[4]!.getComponent(Cell)!.unuse).toHaveBeenCalledOnce();
  // This cell is already in the pool. Storing it twice must not hand it out twice, or the list of
  // six would hold fewer distinct nodes.
  PoolManager.recycle(cells[4]!, 'ItemCell');
  PoolManager.createItemByCount(list, 6, 'ItemCell');
  expect(new Set(list.nodes).size).toBe(6);
  expect(list.nodes).toEqual(expect.arrayContaining(cells));

  PoolManager.recycle(cells[0]!, 'ItemCell');
  list.destroy();
  expect(cells[0]!.isValid).toBe(true);
  // This cell was destroyed with the list, so the pool must skip it and create another node.
  PoolManager.recycle(cells[1]!, 'ItemCell');
  expect(PoolManager.create('ItemCell')).toBe(cells[0]);
  expect(PoolManager.create('ItemCell')!.isValid).toBe(true);

  pool.destroy();
  PoolManager.recycle(cells[0]!, 'ItemCell');
  expect(cells[0]!.isValid).toBe(false);
});

test('a kind of node that isn’t registered gives no node', () => {
  const list = new Node();
  PoolManager.createItemByCount(list, 3, 'Blood');
  expect([PoolManager.create('Blood'), list.nodes.length]).toEqual([null, 0]);
});

/*
 * Checks which part of the map the camera shows, and where it places the world on the screen. Most
 * tests call `lookAt` and `update` by hand and read the corner of `view`. The last one follows a
 * real node and measures global positions instead, because rounding to pixels shows only there.
 */
import { expect, it } from 'vitest';
import { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { Camera } from './camera';

const size = { width: 750, height: 1334 };
const insets = { left: 0, top: 0, right: 0, bottom: 0 };

// At zoom 2 the view covers 375 × 667 pixels of the map, so its corner stops at 3000 - 375 = 2625
// and 3000 - 667 = 2333. At zoom 0.25 it is 3000 × 5336, higher than the map, which is therefore
// centred: (3000 - 5336) / 2 = -1168.
it.each([
  ['the point that it looks at', { x: 1500, y: 1200 }, 1, { x: 1125, y: 533 }],
  ['nothing beyond the upper left corner', { x: 10, y: 0 }, 1, { x: 0, y: 0 }],
  ['nothing beyond the lower right corner', { x: 2990, y: 2900 }, 2, { x: 2625, y: 2333 }],
  ['the middle of a map that is smaller than the view', { x: 10, y: 0 }, 0.25, { x: 0, y: -1334 / 0.5 + 1500 }],
])('shows %s', (_, point, zoom, corner) => {
  const camera = new Camera(new Node());
  camera.zoom = zoom;
  camera.lookAt(point);
  camera.update(size, { width: 3000, height: 3000 }, 1);
  expect(camera.view).toMatchObject(corner);
});

it('goes beyond the map by the area that plates and bars cover', () => {
  const camera = new Camera(new Node());
  camera.zoom = 2;
  // Covered widths are pixels of the stage. At zoom 2, they let the camera go 100 and 45 pixels of
  // the map beyond the edge.
  Object.assign(camera.covered, { top: 200, right: 90 });
  const cornerAt = (x: number, y: number) => {
    camera.lookAt({ x, y });
    camera.update(size, { width: 3000, height: 3000 }, 1);
    return { x: camera.view.x, y: camera.view.y };
  };
  expect([cornerAt(0, 0), cornerAt(3000, 3000)]).toEqual([
    { x: 0, y: -100 },
    { x: 3000 - 375 + 45, y: 3000 - 667 },
  ]);
});

it('stands still in its rest area, until the followed character leaves it', () => {
  const camera = new Camera(new Node());
  // Width and height count from the centre to each side. 1210 is 290 away and within the limit of
  // 300, while 1190 exceeds it by 10 and moves the middle to 1490.
  camera.restArea = { x: 1500, y: 1500, width: 300, height: 100 };
  const middleAt = (x: number, y: number) => {
    camera.lookAt({ x, y });
    camera.update(size, { width: 3000, height: 3000 }, 1);
    return [camera.view.x + size.width / 2, camera.view.y + size.height / 2];
  };
  expect([middleAt(1210, 1590), middleAt(1190, 1650)]).toEqual([
    [1500, 1500],
    [1490, 1550],
  ]);
});

it('aligns the ground and the followed node to whole pixels, without changing the node’s position', () => {
  screen.set({ ...size, scale: 0.52, resolution: 1.56 }, insets);
  const around = new Node();
  around.setAnchor(0.5, 0.5);
  around.setSize(size);
  around.position.set(size.width / 2, size.height / 2);
  const world = around.addChild(new Node());
  const player = world.addChild(new Node());
  const camera = new Camera(world);
  camera.follow(player);
  const pixels = (node: Node) => {
    const { x, y } = node.toGlobal({ x: 0, y: 0 });
    return [x * 1.56, y * 1.56];
  };
  for (const zoom of [1, 0.8, 2]) {
    around.scale.set(zoom);
    camera.zoom = zoom;
    for (let x = 1500; x < 1510; x += 0.37) {
      player.position.set(x, x);
      camera.update(size, undefined, zoom);
      for (const place of [...pixels(world), ...pixels(player)])
        expect(Math.abs(place - Math.round(place))).toBeLessThan(1e-6);
      // Half the view is 375 × 1.56 = 585 and 667 × 1.56 = 1040.52 pixels, rounded to 1041.
      expect(pixels(player)).toEqual([585, 1041].map((middle) => expect.closeTo(middle, 6)));
      expect(player.x).toBe(x);
    }
  }
});

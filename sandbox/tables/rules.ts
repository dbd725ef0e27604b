import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RuleRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

addRows<RuleRow>(DataFileName.RuleData, [
  {
    key: 'zuoqi',
    name: 'Mounts',
    value: [
      'A mount comes with its item. <color=#2EEF15>Activate</color> it once, and all your characters on this server have it, and are stronger for it.',
      'The one you <color=#2EEF15>Ride</color> carries you as soon as you walk, out of fights. Some carry nobody: they are there to be admired.',
      'The stable grows with Bound Gold and Thick Hides. Its bonus is for all your characters too.',
    ].join('\n'),
  },
  {
    key: 'autoStrong',
    name: 'Enhancement',
    value: [
      'You make the places on your body stronger, not what you wear there. Put on another blade, and it is as strong as the one before.',
      'Each level takes Bound Gold and Enhancement Stones. Monsters leave them to whoever has reached level 5.',
      '<color=#2EEF15>Auto-Enhance</color> raises the lowest place again and again, until something is short. With <color=#2EEF15>Auto-Jump</color> the other button does so too, a level for each tap.',
      'When all sixteen places have reached a goal, the <color=#2EEF15>Enhancement Chain</color> rises by a tier: it brings attributes of its own, and more of all that your places give.',
    ].join('\n'),
  },
  {
    key: 'shuxing',
    name: 'Attributes',
    value: [
      'Strength, agility and intellect make your blows harder. Which one counts depends on your class.',
      'Stamina gives health, armour softens the blows you take.',
      'Haste makes you strike and cast faster.',
    ].join('\n'),
  },
  {
    key: 'xunlianying',
    name: 'Train Camp',
    value: [
      'What you learn here stays, and <color=#2EEF15>all your characters on this server</color> know it too.',
      'Grades follow one another. Each takes Blue Crystals, and each row of five a higher Bonfire.',
      'A class waits at the end of every row. It takes Red Crystals.',
      'Monsters leave Blue Crystals to whoever has reached level 12, lords leave red ones. Some quests pay with them every day.',
    ].join('\n'),
  },
  {
    key: 'gouhuo',
    name: 'Bonfire',
    value: [
      'One fire warms <color=#2EEF15>all your characters on this server</color>.',
      'It is fed by new levels, by daily quests and by diamonds that you buy. When there is enough, let it grow: all basic skills grow with it.',
      'Special skills have a will of their own. Look at each of them, and it tells you how it rises.',
      'A larger fire also brings higher grades in the training camp.',
    ].join('\n'),
  },
  {
    key: 'dashiguan',
    name: 'Embassy',
    value: [
      'Envoys miss their homes. Bring them what you find on your way, or gear that you don’t need, and they tell their people of you.',
      'Every level of friendship makes you stronger.',
      '<color=#2EEF15>Quick upgrade</color> gives all that the next level still needs, and begins with what is worth least.',
    ].join('\n'),
  },
  {
    key: 'jingzao',
    name: 'Refine',
    value: [
      'The smith gives your dungeon gear other lines. Look at them first: nothing changes until you save.',
      'Lines that you lock stay. Each lock doubles the <color=#2EEF15>Refine Stones</color>.',
      'Every try brings luck. When the meter is full, one line is <color=#FF5A75>red</color>, and luck begins anew.',
      'A reset gives all Refine Stones back. So does dissolving, with three red lines.',
    ].join('\n'),
  },
  {
    key: 'jicheng',
    name: 'Heritage',
    value: [
      'Two pieces of one kind, quality and stage exchange their refined lines, their luck and the stones spent on them.',
      'Nothing is lost. Another heritage brings all of it back, for the same price.',
    ].join('\n'),
  },
  {
    key: 'chongzhu',
    name: 'Reforge',
    value: [
      'The smith gives Epic gear and better as many other additional attributes. Nothing changes until you save.',
      'Each try makes the next one dearer, up to the tenth. What fills both hands costs twice as much.',
      'Gear that was tempered has made up its mind: it can not be reforged.',
    ].join('\n'),
  },
  {
    key: 'shengjie',
    name: 'Rank Up',
    value: [
      'Each rank makes adventure gear of level 60 better at what it is made for. There are ten.',
      'It takes <color=#2EEF15>Soul Essence</color>: that is what your experience becomes when you have reached level 60.',
      'Dissolving the gear gives all Soul Essence back.',
    ].join('\n'),
  },
  {
    key: 'cuilian',
    name: 'Temper',
    value: [
      'Tempering raises the additional attributes of adventure gear of level 60, ten times.',
      'The first two of them say which <color=#2EEF15>Refinement Stones</color> it takes. You find these in Epic adventure gear that you dissolve.',
      'Reforge before you temper: afterwards it is too late. Dissolving gives all stones back.',
    ].join('\n'),
  },
  {
    key: 'tupo',
    name: 'Breakthrough',
    value: [
      'Epic dungeon gear of level 60 and better rises above its level, up to five times, and all of its attributes with it.',
      'Dissolving the gear gives all <color=#2EEF15>Breakthrough Stones</color> back.',
    ].join('\n'),
  },
  {
    key: 'mohe_zhuanhua',
    name: 'Transform',
    value: [
      'The Abyss Box makes abyss gear of your best dungeon gear, from gear level 64 on. Its level stays, and every line gets better.',
      'What you see is what you get: the box does not change its mind.',
      'There is no way back. Few have asked for one.',
    ].join('\n'),
  },
  {
    key: 'fenjiezhuangbei',
    name: 'Dissolve',
    value: [
      '<color=#F1FF57>What comes out</color>',
      'All gear ends as <color=#2EEF15>Star Dust</color>: the better it is and the higher its level, the more there is. Epic gear for adventures of level 60 also holds the stones that its attributes are tempered with.',
      'What went into rank, temper and breakthrough comes back. Refine Stones come back only when the piece has <color=#FF5A75>three red lines</color>.',
      '',
      '<color=#F1FF57>Manual</color>',
      'You see the very pieces that go before anything is gone. Normal gear goes with what is Uncommon, Mythic gear never.',
      'What is locked, and what a smith has worked on, stays. To dissolve such a piece, touch it in your bag.',
      '',
      '<color=#F1FF57>Auto</color>',
      'Gear that you find in the wild or in chests is dissolved at once, and your log says so. What lies in your bags already, or in the bank, is never touched.',
    ].join('\n'),
  },
  {
    key: 'hecheng',
    name: 'Crafting',
    value: [
      'Choose a recipe, and how many to make. Each thing that it takes shows how many you have, and how many you need.',
      'Locked things are never used up.',
      'Touch what you lack to learn where to get it. Star Dust comes from gear that you dissolve.',
    ].join('\n'),
  },
  {
    key: 'fuwen',
    name: 'Skill Runes',
    value: [
      '<color=#F1FF57>Summon</color>',
      'Runes come by summoning. Every tenth is <color=#EE94FE>epic</color> or better at the latest, every fiftieth <color=#FFA64C>legendary</color>.',
      'Once a week you may choose a class: until Monday you only win runes for its skills.',
      '',
      '<color=#F1FF57>Activate and enable</color>',
      'Activating a rune uses it up. A skill can have several, and one of them is enabled: it changes the skill and makes you stronger.',
      'A better rune of the same kind takes the place of the one before, and keeps its level.',
      '',
      '<color=#F1FF57>Level and rank</color>',
      'Levels take fragments. At the cap of its levels a rune needs a new rank, which takes more runes of its kind.',
      'What you don’t need can be dissolved in your bag of runes. What you can’t use any more becomes fragments by itself.',
    ].join('\n'),
  },
  {
    key: 'cangpin',
    name: 'Collection',
    value: [
      '<color=#F1FF57>Cards</color>',
      'Monsters now and then leave their own card behind. Gear cards lie in the Silent Barrow and in <color=#2EEF15>Collector’s Cases</color>. One card activates it in your collection.',
      'Levels take <color=#2EEF15>Gilding Ink</color>, stars take more cards of the same kind. What your collection doesn’t need any more becomes ink in your bag.',
      '',
      '<color=#F1FF57>Sets</color>',
      'A set gives its bonus once all of its cards have enough stars.',
      '',
      '<color=#F1FF57>Shared</color>',
      'All of your characters on this server collect together, and all of them grow stronger with it.',
    ].join('\n'),
  },
  {
    key: 'shengzhu',
    name: 'War Souls',
    value: [
      '<color=#F1FF57>Souls</color>',
      'Each war soul opens when you have earned enough battleground points. Spending them closes nothing.',
      'Levels take <color=#2EEF15>War Embers</color>, stars take <color=#2EEF15>Soul Sparks</color>. Respec brings a soul back to its beginning and returns both.',
      '',
      '<color=#F1FF57>Badge</color>',
      'The badge of your faction opens with the first soul. Its level never passes the average of all eight.',
      '',
      '<color=#F1FF57>Shared</color>',
      'All of your characters on this server have the same souls.',
    ].join('\n'),
  },
  {
    key: 'guize_long',
    name: 'The Silent Barrow',
    value: [
      '<color=#F1FF57>Opening</color>',
      'The barrow opens every evening at <color=#2EEF15>eight</color> and closes at ten. Whoever is inside by then may end his fight.',
      '',
      '<color=#F1FF57>Entry</color>',
      'Each entry takes one Raid Ticket. Two entries a day are free.<br/>A group has three to five members. All of them must have reached level 15.',
      '',
      '<color=#F1FF57>Guards</color>',
      'Six guards stand in the outer rooms. Their order is up to you, but each one that falls wakes the next.',
      'The <color=#FF5A75>Hollow Guard</color> can only be hurt from behind. The <color=#FF5A75>Dusk Moths</color> follow the light: put out the braziers before you go on.',
      '',
      '<color=#F1FF57>The Barrow King</color>',
      'He calls his guards back three times. Break the seals on the floor while he does, or all of them return.',
      'At half of his health he takes up the crown. From then on his blows reach through shields.',
      '',
      '<color=#F1FF57>Rewards</color>',
      'Everyone who has struck a blow gets a share. The first victory of each week gives twice as much.',
      '<color=#2EEF15>Moon Shards can be traded.<br/>Gear from the barrow is bound to whoever picks it up.</color>',
      'If your bag is full, the rewards come by mail and wait there for seven days.',
    ].join('\n'),
  },
]);

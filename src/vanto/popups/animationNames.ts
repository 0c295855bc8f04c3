interface Animation {
  name: string;
  reverse: boolean;
}

/** Reads a name such as "slide left": the second word tells the direction, or is part of the animation's own name. */
export function readAnimation(text: string, isLeaving: boolean): Animation {
  const [first, second] = text.split(' ');
  const isVertical = second === 'up' || second === 'down';
  const isReverse = ['right', 'out', 'reverse'].includes(second);
  return { name: isVertical ? first + second : first, reverse: isReverse !== isLeaving };
}

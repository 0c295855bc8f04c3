interface Animation {
  name: string;
  reverse: boolean;
}

/**
 * Parses an animation such as "slide right": "slide" is its name, and "right" means that it plays in reverse. "up" and
 * "down" are part of the name. If `isLeaving` is true, the direction is reversed.
 */
export function readAnimation(text: string, isLeaving: boolean): Animation {
  const [first, second] = text.split(' ');
  const isVertical = second === 'up' || second === 'down';
  const isReverse = ['right', 'out', 'reverse'].includes(second);
  return { name: isVertical ? first + second : first, reverse: isReverse !== isLeaving };
}

/** An object that `vanto.utils.Mouse` notifies when the user drags its element. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.utils.dragdrop.IDrag',
  $events: {
    dragstart: 'The first move.',
    move: '',
    dragend: 'The release after a move.',
    beforeresize: '',
    resize: '',
    resizeend: '',
  },
  $interface: {
    start: { $type: 'Function', $signature: {} as (position: { x: number; y: number }) => void },
    move: { $type: 'Function', $signature: {} as (event: vanto.DomEvent) => void },
    end: { $type: 'Function', $signature: {} as () => void },
  },
});

/** A controller that fills the empty element written by a `vanto.embed.Element` widget. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.embed.IEmbedController',
  $interface: {
    onEmbeddedElementCreate: { $type: 'Function', $signature: {} as (element: HTMLElement, args: unknown) => void },
    onEmbeddedElementDispose: { $type: 'Function', $signature: {} as (element: HTMLElement, args: unknown) => void },
  },
});

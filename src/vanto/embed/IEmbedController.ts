/** Fills the elements that embed widgets write. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.embed.IEmbedController',
  $interface: {
    onEmbeddedElementCreate: { $type: 'Function', $signature: {} as (element: HTMLElement, args: unknown) => void },
    onEmbeddedElementDispose: { $type: 'Function', $signature: {} as (element: HTMLElement, args: unknown) => void },
  },
});

import type { Content } from './Content';

/** Provides the content that placeholder widgets show. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.embed.IContentProvider',
  $events: {
    contentChange: {
      description: 'The content of placeholders has changed.',
      properties: { contentPaths: 'The paths of those placeholders' },
    },
  },
  $interface: {
    getContent: {
      $type: 'Function',
      $signature: {} as (placeholderPath: string) => Content | Content[] | null | undefined,
    },
  },
});

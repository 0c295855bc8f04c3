/* A list of any length. Pages that extend this template define the macro `row`. */
{Template {
  $classpath: "modules.kormex.templates.pages.LongList",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true
}}

{macro rows(list, element)}
  {foreach part inArray splitIntoParts(list)}
    {section {
      id: "rows" + part_index,
      type: element,
      macro: { name: "part", args: [part, part_index] },
      bindRefreshTo: [{ inside: renderedParts, to: part_index, recursive: false }]
    }/}
  {/foreach}
{/macro}

{macro part(list, number)}
  {if renderedParts[number]}
    {foreach entry inArray list}{call row(entry)/}{/foreach}
  {/if}
{/macro}

{macro row(entry)}{/macro}

{/Template}

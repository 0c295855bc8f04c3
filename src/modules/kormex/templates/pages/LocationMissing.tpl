{Template {
  $classpath: "modules.kormex.templates.pages.LocationMissing",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.Location"]
}}

{macro main(pageId)}
  {@html:Template { classpath: "modules.kormex.templates.pages.Location", data: { pageID: pageId } }/}
{/macro}

{/Template}

{Template {
  $classpath: "modules.kormex.templates.pages.InboundCalendar",
  $templates: ["modules.kormex.templates.pages.Calendar"]
}}

{macro main(pageId)}
  {@html:Template { classpath: "modules.kormex.templates.pages.Calendar", data: { pageID: pageId, boundNumber: 1 } }/}
{/macro}

{/Template}

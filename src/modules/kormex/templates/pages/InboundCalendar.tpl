{Template {
  $classpath: "modules.kormex.templates.pages.InboundCalendar",
  $templates: ["modules.kormex.templates.pages.Calendar"]
}}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body" class="body clearfix" style="margin-top: 0">
    {@html:Template { classpath: "modules.kormex.templates.pages.Calendar", data: { pageID: pageId, boundNumber: 1 } }/}
  </div>
{/macro}

{/Template}

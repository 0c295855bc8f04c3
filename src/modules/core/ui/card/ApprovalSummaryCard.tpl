/* Shows an approver's decision and remarks. */
{Template {
  $classpath: "modules.core.ui.card.ApprovalSummaryCard",
  $extends: "modules.core.ui.card.BaseSegmentCard",
  $css: ["modules.kormex.templates.css.ApprovalSummaryCardStyle", "modules.core.ui.card.BaseRetrieveCardStyle"],
  $templates: ["modules.core.ui.common.CardDate"]
}}

{macro headerIconDisplay()}
  {if data.type == "A"}
    <div class="svgGreen">{call svgResources.ico_check("small")/}</div>
  {elseif data.type == "R"/}
    <div class="svgRed">{call svgResources.ico_x("small")/}</div>
  {/if}
{/macro}

{macro cardContent()}<div class="fontXsmall">${data.remarks|escapeforhtml}</div>{/macro}

{/Template}

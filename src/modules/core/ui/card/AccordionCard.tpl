{Template {
  $classpath: "modules.core.ui.card.AccordionCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.cards.ExpendableCardLayoutStyle", "modules.core.ui.card.AccordionCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}{call table()/}{/macro}

{macro table()}
  {var samples = config.cardCollapsed ? [] : createSamples()/}
  <div class="showcase" tabindex="0">
    <table>
      <tr>{foreach sample inArray samples}{call header(sample.head)/}{/foreach}</tr>
      <tr>
        {foreach sample inArray samples}
          <td>{@html:Template { classpath: sample.classpath, data: sample.data }/}</td>
        {/foreach}
      </tr>
      <tr>{foreach sample inArray samples}<td class="dark">{call codeIt(sample.classpath, sample.text)/}</td>{/foreach}</tr>
    </table>
  </div>
{/macro}

{macro header(text)}<th>${text|escapeforhtml}</th>{/macro}

/* Shows the template statement that includes the sample above it. */
{macro codeIt(classpath, text)}
  ${statementParts.start|escapeforhtml}<br>classpath : "<span class="templateName">${classpath|escapeforhtml}</span>",<br>${statementParts.data|escapeforhtml}
  <span class="dataSection">{foreach line inArray text.split(",")}{separator},{/separator}<br>${line|escapeforhtml}{/foreach}</span>
  <br>${statementParts.dataEnd|escapeforhtml}<br>${statementParts.end|escapeforhtml}
{/macro}

{/Template}

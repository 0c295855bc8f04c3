/* Templates that extend this one override the macros `content` and `footer`. */
{Template {
  $classpath: "modules.core.ui.ScrollableView",
  $hasScript: true,
  $css: ["modules.core.ui.ScrollableViewStyle"]
}}

{macro main()}
  {call scrollView("content")/}
  {call stickyFooter("footer")/}
{/macro}

{macro scrollView(name, messages, icons)}
  {var hasStrip = setUpContentAndPullStrip(name, messages, icons)/}
  <div id="${$getId("iscrollContainer")}" class="iscrollVerticalContainer">
    <div class="wrapperVerticalContainer">
      {if hasStrip && messages}{call pullStrip(messages)/}{/if}
      {section { id: "scrollable", type: "div", macro: "drawContent" }/}
    </div>
  </div>
{/macro}

{macro pullStrip(messages)}
  <div id="${$getId("pullDown")}" class="iScrollPullDown">
    <div class="pullcontainer">
      <div class="pullDownIcon">{call resources.ico_pull_refresh("normal")/}</div>
      {if messages.updatinglabel}
        <div class="updatingIcon hide rotate-animation" style="height: ${getHeight("normal")|escapeforhtml}px">{call resources.loading("normal")/}</div>
      {/if}
      <div class="pullDownLabel">${messages.pulltorefresh|default:""|escapeforhtml}</div>
    </div>
  </div>
{/macro}

{macro stickyFooter(name)}
  {set footerMacro = name/}
  {section { id: "footer", type: "div", cssClass: "wrapperFooter", macro: "drawFooter" }/}
{/macro}

{macro content()}{/macro}
{macro footer()}{/macro}

{/Template}
